import type { VideoObj } from '../../../src/core/api'
import { formatTime } from '../../../src/core/utils/format'
import { scripts } from './scripts'
import { timelineOf } from './timeline'

const scriptFor = (name: string) =>
  scripts.find(({ title }) => title === name) ?? scripts.find(({ fits }) => fits.test(name))

/** Whether a recording teaches this knowledge point. */
export const hasLesson = (name: string) => scriptFor(name) !== undefined

/**
 * The video for a knowledge point or a lesson of this name. A few recordings stand for all of them; each `id` gets an
 * address of its own. `duration` is in seconds.
 */
export function lessonVideo(id: string, name: string, origin: string) {
  const script = scriptFor(name) ?? scripts[0]
  const { seconds, structures, actions } = timelineOf(script)
  return {
    id,
    name,
    url: `${origin}/app/video/${script.key}/${encodeURIComponent(id)}.mp4`,
    cover: `${origin}/app/video/${script.key}/cover.webp`,
    duration: seconds,
    structures,
    actions,
  }
}

/** The same as a course lesson's `video_obj`. */
export function courseVideo(id: string, name: string, origin: string) {
  const { url, cover, duration, structures, actions } = lessonVideo(id, name, origin)
  return { _id: { $oid: id }, name, url, cover, time: formatTime(duration), structures, actions } satisfies VideoObj
}
