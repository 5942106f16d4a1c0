import type {
  CoursePack,
  GuideDoc,
  HomeBanner,
  HomeModule,
  HomePopUp,
  NewUserVideo,
  NewWrongQuestion,
  RankEntrance,
  RecommendedVideo,
  ShortcutEntry,
  TrialCourseEntry,
  VideoInfo,
  VipActivityInfo,
  WrongRankRow,
} from '@/core/api'
import { fields, forgetAccount } from './fields'

export type WatchedVideo = VideoInfo & { unitid: number; views: number }

/** A formal course with the cover and the length of its first lesson. */
export type FormalCourse = CoursePack & { url?: string; time?: string }

/** What the home tab shows. Each field keeps its value when its request fails. */
export type HomeState = {
  /** Null until loaded: without it, no section is known. */
  modules: HomeModule[] | null
  /** The last request for the modules has failed. */
  hasFailed: boolean
  banners: Partial<HomeBanner>[]
  shortcuts: ShortcutEntry[]

  trialCourse: TrialCourseEntry | null
  /** When today's trial offer ends, as a `Date.now()` time. */
  trialDeadline: number
  /** The last response offered a trial course that the user has not joined. */
  canJoinTrial: boolean
  guideDoc: GuideDoc | null
  popUp: HomePopUp | null
  /** Which of the two automatic overlays is open. */
  greeting: 'guide' | 'popUp' | null

  /** End of the new-user offer in Unix seconds; 0 without an offer. */
  newUserOfferEnd: number
  chosenVideo: NewUserVideo | null
  /** The lesson just picked, while its modal is open. */
  presentedVideo: NewUserVideo | null
  race: RankEntrance | null

  formalCourses: FormalCourse[]
  boughtCourses: CoursePack[]
  topicCourses: CoursePack[]
  courseVideos: RecommendedVideo[]
  /** The edition and term that the course videos were loaded for. */
  courseVideosFor: string
  /** Null until loaded: the section shows placeholders. */
  syncVideos: WatchedVideo[] | null

  wrongQuestion: Partial<NewWrongQuestion & { nums: number }> | null
  ranking: WrongRankRow[]
  /** A 10 ms pulse that makes the ranking page initialise itself again. */
  isRankingUpdated: boolean
  isRankingLoaded: boolean
  quote: { name?: string; text?: string } | null
  /** Null for the built-in texts. */
  welfare: { title: string; desc: string; btn_name: string } | null

  /** VIP activity 1, while it runs. */
  vipActivity: VipActivityInfo | null
  /** VIP activity 2, the Double-12 referral, is running. */
  isEarning: boolean
  /** Status of VIP activity 3, which the banners link to. */
  bannerActivity: number
  /** The user has opened a VIP activity page before. */
  hasSeenOffer: boolean
  /** Today's sign-in reward is not claimed yet. */
  hasGift: boolean
}

const initial: HomeState = {
  modules: null,
  hasFailed: false,
  banners: [{}],
  shortcuts: [],
  trialCourse: null,
  trialDeadline: 0,
  canJoinTrial: false,
  guideDoc: null,
  popUp: null,
  greeting: null,
  newUserOfferEnd: 0,
  chosenVideo: null,
  presentedVideo: null,
  race: null,
  formalCourses: [],
  boughtCourses: [],
  topicCourses: [],
  courseVideos: [],
  courseVideosFor: '',
  syncVideos: null,
  wrongQuestion: null,
  ranking: [],
  isRankingUpdated: false,
  isRankingLoaded: false,
  quote: null,
  welfare: null,
  vipActivity: null,
  isEarning: false,
  bannerActivity: 0,
  hasSeenOffer: false,
  hasGift: false,
}

const homeSlice = fields('home', initial, {
  changeHome: (_: HomeState, changes: Partial<HomeState>) => changes,
  clearHome: () => initial,
})

/** All of it belongs to one account. */
export const homeReducer: typeof homeSlice.reducer = (state, action) =>
  action.type === forgetAccount().type ? initial : homeSlice.reducer(state, action)
export const { changeHome, clearHome } = homeSlice.actions
