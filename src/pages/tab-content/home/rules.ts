import { orderBy } from 'es-toolkit/array/orderBy'
import { uniqBy } from 'es-toolkit/array/uniqBy'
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
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { LEFT_SPACE, RIGHT_SPACE, scaleSize } from '@/core/style/scaling'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { isOlder } from '@/core/utils/version'

/** The codes by which the server orders the sections. */
export const CODE = {
  banners: 1,
  shortcuts: 2,
  trialCourse: 3,
  formalCourses: 4,
  wrongQuestion: 5,
  syncVideos: 6,
  welfare: 7,
  myCourses: 8,
  courseVideos: 9,
  topicCourses: 10,
  ranking: 11,
  quote: 12,
  newUserOffer: 13,
  race: 14,
} as const

export const CONTENT_WIDTH = DEVICE_WIDTH - LEFT_SPACE - RIGHT_SPACE
export const SECTION_GAP = scaleSize(32)

/** The ranking page's card width and left inset, in layout units. The page lays its cards out by the same numbers. */
export const wrong_item_width = 238
export const wrong_list_left = 17

/** A date such as "2026-03-05" as the storage keys hold it: "2026-3-5". */
export const dayText = (date: string) => date.replaceAll('-0', '-')

type Phone = { version: string; os: ForOs }

const isFor = ({ os }: { os: ForOs }, phone: Phone) => os === 3 || os === phone.os

/** Sorts the sections by descending weight. */
export const inOrder = (modules: HomeModule[]) => orderBy(modules, ['weight'], ['desc'])

/** For a server without banners, or one that doesn't answer. */
export const builtInBanner: HomeBanner = {
  banner_id: -1,
  image_url: `${settings.resourceOrigin}/app/activity-20211201.png`,
  title: '',
  page_url: 'payCenter',
  app_version: '0.0.0',
  os: 3,
  times: 6,
}

/** The banners for this app version and system. Undefined when none fits, so that the previous ones stay. */
export function bannersFor(banners: HomeBanner[], phone: Phone) {
  if (banners.length === 0) return [builtInBanner]
  const shown = banners.filter((banner) => isFor(banner, phone) && !isOlder(phone.version, textOf(banner.app_version)))
  return shown.length > 0 ? shown : undefined
}

/** For each slot, the entry of the highest version that is meant for this system. */
export function shortcutsFor(entries: ShortcutEntry[], phone: Phone) {
  if (entries.length === 0) return undefined
  const newestFirst = entries
    .filter((entry) => isFor(entry, phone))
    .map((entry) => ({ ...entry, version: textOf(entry.version) }))
    .sort((one, other) => Number(isOlder(one.version, other.version)) - Number(isOlder(other.version, one.version)))
  return uniqBy(newestFirst, ({ entrance }) => entrance)
}

/** Two big tiles and two small ones; the highest slot comes first. */
export function tilesOf<Entry extends Partial<ShortcutEntry>>(shortcuts: Entry[]) {
  const tiles = orderBy(shortcuts, ['entrance'], ['desc'])
  return { big: tiles.slice(0, 2), small: tiles.slice(2, 4) }
}

/** Whether an offer shows a red dot: before purchase until its page is seen, afterwards until its gifts are claimed. */
export const wantsAttention = (status: number, hasSeenOffer: boolean) => (status < 100 ? !hasSeenOffer : status !== 255)

/** Whether today's sign-in reward is unclaimed; undefined when the calendar has no such day. */
export function giftOfToday({ reward_list, record_days }: SignInInfo) {
  const today = listOf(reward_list).find(({ days }) => days === record_days)
  return today && today.receive_type === 0
}

export type WatchedVideo = VideoInfo & { unitid: number; views: number }

/** The six videos of the book that are watched most. */
export function mostWatched({ units }: VideoList, counts: { video_name: string; views: number }[]) {
  const viewsOf = new Map(listOf(counts).map(({ video_name, views }) => [video_name, numberOf(views)]))
  const videos = listOf(units).flatMap(({ unitid, videos }) =>
    listOf(videos).map((video): WatchedVideo => ({ ...video, unitid, views: viewsOf.get(video.videoname) ?? 0 })),
  )
  return orderBy(videos, ['views'], ['desc']).slice(0, 6)
}

/** The welfare card's three texts, or null when the document has fewer. */
export function welfareOf(entries: { char_desc: string }[]) {
  const [title, desc, button] = entries
  return title && desc && button ? { title: title.char_desc, desc: desc.char_desc, btn_name: button.char_desc } : null
}

/** Of the recommended videos, six that can be played. */
export const playable = (videos: RecommendedVideo[]) =>
  videos.filter(({ urls, structures }) => urls?.length > 0 && structures?.length > 0).slice(0, 6)

/** A formal course with the cover and the length of its first lesson. */
export type FormalCourse = CoursePack & { url?: string; time?: string }

/** Courses with the picture and the length of their first lesson. */
export const withFirstLesson = (packs: CoursePack[]) =>
  packs.map((pack): FormalCourse => {
    const video = syllabusOf(listOf(pack.rcds))[0]?.rcds[0]?.video_obj
    return { ...pack, url: video?.cover, time: video?.time }
  })
