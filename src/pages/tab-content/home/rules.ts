import { orderBy, uniqBy } from 'es-toolkit/array'
import type {
  CoursePack,
  ForOs,
  HomeBanner,
  HomeModule,
  RecommendedVideo,
  ShortcutEntry,
  SignInInfo,
  VideoInfo,
  VideoList,
} from '@/core/api'
import { syllabusOf } from '@/core/learning/syllabus'
import { settings } from '@/core/settings'
import { isOlder } from '@/core/utils/version'

export type Phone = { version: string; os: ForOs }

const isFor = ({ os }: { os: ForOs }, phone: Phone) => os === 3 || os === phone.os

/** The heaviest section comes first. */
export const inOrder = (modules: HomeModule[]) => orderBy(modules, ['weight'], ['desc'])

const membership: HomeBanner = {
  banner_id: -1,
  image_url: `${settings.resourceOrigin}/app/activity-20211201.png`,
  title: '',
  page_url: 'payCenter',
  app_version: '0.0.0',
  os: 3,
  times: 6,
}

/** The banners for this phone. Where none of them is, those that are there stay. */
export function bannersFor(banners: HomeBanner[], phone: Phone) {
  if (banners.length === 0) return [membership]
  const shown = banners.filter((banner) => isFor(banner, phone) && !isOlder(phone.version, banner.app_version))
  return shown.length > 0 ? shown : undefined
}

/** One entry for each slot: the newest that is for this phone. */
export function shortcutsFor(entries: ShortcutEntry[], phone: Phone) {
  if (entries.length === 0) return undefined
  const newestFirst = entries
    .filter((entry) => isFor(entry, phone))
    .sort((one, other) => Number(isOlder(one.version, other.version)) - Number(isOlder(other.version, one.version)))
  return uniqBy(newestFirst, ({ entrance }) => entrance)
}

/** Two big tiles and two small ones; the highest slot comes first. */
export function tilesOf(shortcuts: ShortcutEntry[]) {
  const tiles = orderBy(shortcuts, ['entrance'], ['desc'])
  return { big: tiles.slice(0, 2), small: tiles.slice(2, 4) }
}

/** An offer has a red dot until its page was seen, and once it is bought until its gifts are claimed. */
export const wantsAttention = (status: number, hasSeenOffer: boolean) => (status < 100 ? !hasSeenOffer : status !== 255)

/** Whether today's gift is waiting; nothing where the calendar has no such day. */
export function giftOfToday({ reward_list, record_days }: SignInInfo) {
  const today = reward_list.find(({ days }) => days === record_days)
  return today && today.receive_type === 0
}

export type WatchedVideo = VideoInfo & { unitid: number; views: number }

/** The six videos of the book that are watched most. */
export function mostWatched({ units }: VideoList, counts: { video_name: string; views: number }[]) {
  const viewsOf = new Map(counts.map(({ video_name, views }) => [video_name, views]))
  const videos = units.flatMap(({ unitid, videos }) =>
    videos.map((video): WatchedVideo => ({ ...video, unitid, views: viewsOf.get(video.videoname) ?? 0 })),
  )
  return orderBy(videos, ['views'], ['desc']).slice(0, 6)
}

/** Of the recommended videos, six that can be played. */
export const playable = (videos: RecommendedVideo[]) =>
  videos.filter(({ urls, structures }) => urls?.length > 0 && structures?.length > 0).slice(0, 6)

export type FormalCourse = CoursePack & { url?: string; time?: string }

/** Courses with the picture and the length of their first lesson. */
export const withFirstLesson = (packs: CoursePack[]) =>
  packs.map((pack): FormalCourse => {
    const video = syllabusOf(pack.rcds)[0]?.rcds[0]?.video_obj
    return { ...pack, url: video?.cover, time: video?.time }
  })
