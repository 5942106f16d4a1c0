import { pickBy } from 'es-toolkit/object'
import { isEqual } from 'es-toolkit/predicate'
import { useSyncExternalStore } from 'react'
import type {
  CoursePack,
  GuideDoc,
  HomeBanner,
  HomeModule,
  HomePopUp,
  NewUserVideo,
  NewWrongQuestion,
  RecommendedVideo,
  ShortcutEntry,
  TrialCourseEntry,
  VipActivityInfo,
  WrongRankRow,
} from '@/core/api'
import type { FormalCourse, WatchedVideo } from './rules'

/** What the header and the sections show. */
export type HomeData = {
  modules: HomeModule[]
  banners: Partial<HomeBanner>[]
  shortcuts: ShortcutEntry[]

  trialCourse: TrialCourseEntry | null
  /** Nobody knows before the first answer. */
  isTrialOpen?: boolean
  guide: GuideDoc | null
  popUp: HomePopUp | null
  newUserOffer: { end_timestamp: number; video?: NewUserVideo } | null

  formalCourses: FormalCourse[]
  boughtCourses: CoursePack[]
  topicCourses: CoursePack[]
  courseVideos: RecommendedVideo[]
  /** Whose book the course videos are for. */
  courseVideosFor: string
  syncVideos: WatchedVideo[]

  wrongQuestion: Partial<NewWrongQuestion & { nums: number }> | null
  ranking: WrongRankRow[]
  /** For a moment: the ranking's page has to show it anew. */
  isRankingNew: boolean
  /** That page has come. */
  isRankingLoaded: boolean
  quote: { name?: string; text?: string } | null
  welfare: { title: string; desc: string; btn_name: string }

  /** The offer of membership that is running. */
  vipActivity: VipActivityInfo | null
  /** The one in which friends earn each other's fees. */
  isEarning: boolean
  /** How far the user is with the one behind the banners, as its `status` says. */
  bannerActivity: number
  /** The user has been on the page of an offer before. */
  hasSeenOffer: boolean
  /** Today's gift for signing in is waiting. */
  hasGift: boolean
}

export const welfare = {
  title: '秋天的第一份开学礼包',
  desc: '含各年级重难点总结\t38种解题秘技',
  btn_name: '免费领取',
}

const atStart: HomeData = {
  modules: [],
  banners: [{}],
  shortcuts: [],
  trialCourse: null,
  guide: null,
  popUp: null,
  newUserOffer: null,
  formalCourses: [],
  boughtCourses: [],
  topicCourses: [],
  courseVideos: [],
  courseVideosFor: '',
  syncVideos: [],
  wrongQuestion: null,
  ranking: [],
  isRankingNew: false,
  isRankingLoaded: false,
  quote: null,
  welfare,
  vipActivity: null,
  isEarning: false,
  bannerActivity: 0,
  hasSeenOffer: false,
  hasGift: false,
}

let data = atStart
const readers = new Set<() => void>()

function put(next: HomeData) {
  data = next
  for (const reader of readers) reader()
}

export const home = {
  read: () => data,
  /** A field without a value stays as it is: the answer had none. So does a list that gets something else. */
  change(news: Partial<HomeData>) {
    const isGiven = (value: unknown, field: keyof HomeData) =>
      Array.isArray(data[field]) ? Array.isArray(value) : value !== undefined
    const changed = pickBy(news, (value, field) => isGiven(value, field) && !isEqual(value, data[field]))
    if (Object.keys(changed).length > 0) put({ ...data, ...changed })
  },
  clear: () => put(atStart),
}

function subscribe(reader: () => void) {
  readers.add(reader)
  return () => readers.delete(reader)
}

/** A section reads its own fields, and is drawn again only when one of them has changed. */
export const useHome = <Field extends keyof HomeData>(field: Field) =>
  useSyncExternalStore(subscribe, () => data[field])
