import type { VideoInfo } from '../src/core/api'
import { accountState } from './accountState'
import { hasLesson, lessonVideo } from './content/lessons'
import type { Chapter, Unit } from './content/textbooks'
import type { Account, Call } from './family'

/** From this percentage on a video counts as watched. */
export const WATCHED = 80

/** `percentage` is the best of the watch reports; play records bring only seconds. */
type Watch = { seconds: number; percentage: number; at: number }

/** By video id, the most recently watched last. */
const watchesOf = accountState(() => new Map<string, Watch>())

export function keepWatch(account: Account, id: string, { seconds, percentage, at }: Watch) {
  const watches = watchesOf(account)
  const before = watches.get(id) ?? { seconds: 0, percentage: 0 }
  watches.delete(id)
  watches.set(id, { seconds: before.seconds + seconds, percentage: Math.max(before.percentage, percentage), at })
}

/** The highest `play_percentage` that the account has reported for a video. */
export const watchedPercentage = (account: Account | undefined, id: string) =>
  (account && watchesOf(account).get(id)?.percentage) ?? 0

export const lastWatchedAt = (account: Account | undefined, id: string) => account && watchesOf(account).get(id)?.at

export const hasWatched = (account: Account | undefined, id: string) => watchedPercentage(account, id) >= WATCHED

/** The ids of the videos that the account has played, the most recent first. */
export const playedVideos = (account: Account | undefined) => (account ? [...watchesOf(account).keys()].reverse() : [])

type Position = Partial<Record<'publisher' | 'grade' | 'updown', string | number>>

/** A video for each of a chapter's knowledge points that a lesson fits, except the last. */
export const videosOf = (chapter: Chapter, unit: Unit, { origin, query, account }: Call, book: Position = query) =>
  chapter.points.slice(0, -1).flatMap((name, index): VideoInfo[] => {
    if (!hasLesson(name)) return []
    const place = unit.chapters.indexOf(chapter)
    const videonumber = [book.publisher, book.grade, book.updown, unit.id, place + 1, index + 1].join('-')
    const { url, cover, duration } = lessonVideo(videonumber, name, origin)
    const watch = account && watchesOf(account).get(videonumber)
    return [
      {
        videonumber,
        videoname: name,
        videourl: url,
        videocover: cover,
        zsd_names: [name],
        duration,
        vip_level: place === 0 ? 0 : 1,
        progress: Math.min(Math.floor((100 * (watch?.seconds ?? 0)) / duration), 100),
        vdone: 300 + ([...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 5000) + (watch ? 1 : 0),
      },
    ]
  })
