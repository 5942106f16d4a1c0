import axios from 'axios'
import { BUILD_ENV, settings } from '@/core/settings'
import type { JumpTarget, UserInfo } from '@/core/store'
import { get, put, withFields } from './endpoint'
import type { ForOs, GradePosition, TermPosition } from './records'

export type HomeBanner = JumpTarget & {
  banner_id: number
  image_url: string
  /** The lowest app version that shows it. */
  app_version: string
  os: ForOs
  content?: string
  /** Seconds per slide. The first banner's value applies to all. */
  times?: number
}

export type ShortcutEntry = JumpTarget & {
  name: string
  icon: string
  /** The slot that the entry fills. */
  entrance: number
  version: string
  os: ForOs
}

/** A section of the home tab. Sections are sorted by descending `weight`. */
export type HomeModule = { code: number; name: string; weight: number }

export type MedalRank = { name: string; required: number }

/** Finished and total knowledge points. */
type Finished = { finish_num: number; zsd_num: number }

type ExerciseInfoSummary = { data: Partial<Record<'practiceinfo' | 'expandinfo', Finished>> }

/** The newest version in one app store, and the versions below which an update is forced or offered. */
export type StoreVersion = {
  version: string
  info?: string[]
  force_updates_version: string
  updates_tips_version: string
}
export type AppVersionInfo = Record<string, StoreVersion | undefined>

export type WrongRankRow = { question_id: string } & Record<string, unknown>

/** `code` 0: redeemed; 1: converted to coins because the user already owns the course; otherwise `msg` is the error. */
type ExchangeResult = { code: number; product_name: string; product_id: string; msg: string }

type OfVersion = { app_version: string; dontNeedAuth?: boolean }
type ForVersion = { appVersion: string; dontNeedAuth?: boolean }
const forVersion = ({ appVersion, ...flags }: ForVersion): OfVersion => ({ ...flags, app_version: appVersion })

const versionOrigin = settings.apiOrigins[BUILD_ENV === 'test' ? 'test' : 'product']

export const homeApi = {
  getBasicInfo: get('home/basic_data')<UserInfo>,
  getBannerInfo: withFields(get('home/banners')<{ banner_list: HomeBanner[] }, OfVersion>, forVersion),
  getVideoView: get('home/videos/views')<{ vvs_list: { video_name: string; views: number }[] }, TermPosition>,
  getExerciseInfoSummary: get('ai/exercise_info_summary')<ExerciseInfoSummary, GradePosition>,
  getSpecialMedalInfo: get('medal/specified_medal_rank')<MedalRank, { percentage: number; dontNeedAuth?: boolean }>,
  /** Needs no login and no keys, so that an old version can always learn of a newer one. */
  getAppVersion: () => axios.get<{ info: string }>(`${versionOrigin}/api/common/info/app_version`, { timeout: 6000 }),
  getTryVideo: get('home/video_to_try')<{ id: number; toast_text: string; content: string; btn_content: string }>,
  getSubEntry: withFields(get('home/sec_function')<{ sec_function_list: ShortcutEntry[] }, OfVersion>, forVersion),
  getModuleList: get('py/course/home/modules')<{ modules: HomeModule[] }>,
  getTextSetting: withFields(
    get('home/app_doc_config')<{ doc_list: { char_desc: string }[] }, { module_name: string }>,
    (module_name: string) => ({ module_name }),
  ),
  getQuotes: get('py/course/famous/quotes')<{ name?: string; text?: string }>,
  getRankingList: withFields(
    get('wrong/wrong_rank_list')<{ wrong_rank_list?: WrongRankRow[] }, { user_id: string }>,
    (user_id: string) => ({ user_id }),
  ),
  postDYexchangeCode: put('home/doudian/exchange_code')<ExchangeResult, { code: string }>,
}
