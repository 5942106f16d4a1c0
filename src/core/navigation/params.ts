import type { AgreementType } from './agreements'
import type { AdvanceClassParams } from './courseParams'
import type { TabKey } from './entry'
import type {
  CourseAdvViewParams,
  PayCenterParams,
  WebContentParams,
  WebContentVideoParams,
  WebUrlParams,
} from './hostedPageParams'
import type { CoursePayParams, CoursePaySuccessParams, CourseQrcodePayParams, PaySuccessParams } from './payParams'
import type { RouteName } from './routes'
import type { NewVideoBoxParams, VideoContentParams } from './videoParams'

type NoParams = Record<never, never>

/** A part of the sync plans. `unit`, `chapter` and `part` are its place in the list, from 1. */
type SyncPartParams = { part_id: string | number; unit_name?: string; unit?: number; chapter?: number; part?: number }

/** A practice or test of the newer question bank. */
type BankItem = { do_type: number; name_id: string | number }

type IndexParams = {
  tabPage?: TabKey
  /** The game to open in the game tab. */
  desc?: string
  loginOut?: boolean
  firstLogin?: boolean
}

/** Both fields are for analytics. */
type LoginParams = { sourcePage?: string; triggerMode?: string }

export type PractiseReportParams = {
  /** The knowledge point. */
  title?: string
  /** 0 after-class check, 1 thinking-advance exercise. */
  practisetype?: number
  /** Which attempt; the last one when left out. */
  finish_num?: number
  unitid?: number
  /** True when reopened from a list rather than right after the practice. */
  reView?: boolean
}

/** A notice's content, with its sending time in ISO form. */
export type NoticeParams = { title: string; content: string; icon: string; url?: string; send_date: string }

/** The params of every route, as a caller inside the app must pass them. */
type RouteParams = {
  // Root and account
  index: IndexParams
  login: LoginParams
  popuplogin: LoginParams
  deviceLogin: LoginParams
  userProto: { type: AgreementType }
  accountbind: NoParams
  phonebind: { phone?: string }
  deleteAccount: NoParams

  // Hosted pages
  webContent: WebContentParams
  webContentVideo: WebContentVideoParams
  webContentForNotice: { url: string }
  webContentPro: NoParams
  WebContentUniversal: WebUrlParams
  payCenter: PayCenterParams
  courseAdvView: CourseAdvViewParams
  courseAdvView1: { course_pack_id?: number }
  coursePackList: NoParams
  gameCenter: NoParams

  // Practice
  unitList: NoParams
  unitListNew: NoParams
  knowledgeMap: { unitid: number }
  extendExercise: NoParams
  mockTest: NoParams
  wrongNote: NoParams
  newWrongNote: NoParams
  wrongTestReport: NoParams

  // Reports
  unitPractiseReport: PractiseReportParams
  unitPractiseReportAB: PractiseReportParams
  questionCardNew: { evaluate_id: number; finish_num: number; unit_num: number }
  newQuestionCard: BankItem
  videoPractiseReport: BankItem & {
    /** The class id, for a course practice. */
    param1?: string | number
    from?: string
    course_pack_id?: number
    course_pack_type?: string
    special_name?: string
    reView?: boolean
    isTestingPoint?: string
  }
  syncPractiseReport: BankItem & { isTestingPoint?: string }
  finalsprint: NoParams
  unitTestReport: { evaluate_id: number; finish_num?: number; unit_num?: number; reView?: boolean }
  newUnitTextReport: BankItem
  syncTestReport: BankItem & { unit_name?: string }

  // Videos
  videoContent: VideoContentParams
  smallClass: { sourcePage?: string }
  newVideoBox: NewVideoBoxParams

  // Sync learning
  syncClass: { part_id?: string | number }
  syncClass2: NoParams
  abilityTest: { index: number; star_num: number }
  partChoose: NoParams
  syncLearn: NoParams
  syncLearnInfo: SyncPartParams
  syncClassInfo: SyncPartParams & { chapter_name?: string }
  testingPoints: { part_id: string | number }
  newTestingPoints: { index?: number; part_id?: string | number }

  // Courses
  advanceClass: AdvanceClassParams
  advanceClass1: AdvanceClassParams
  advanceClass2: AdvanceClassParams
  myAdvanceClass: NoParams
  coursePlan: NoParams

  // Membership and payments
  paypage: { pid?: number }
  membership: NoParams
  couponList: NoParams
  /** `price` is in yuan. */
  qrCodePayBox: { code_url: string; out_trade_no: string; good_title: string; price: number; useConpon: boolean }
  paySuccess: PaySuccessParams
  coursePay: CoursePayParams
  courseQrcodePay: CourseQrcodePayParams
  coursePaySuccess: CoursePaySuccessParams
  webContentActivity: { ispenny?: boolean }
  ActivityPopInfo: { act_type?: string | number }
  infoShow: NoParams

  // Rewards
  starLightCenter: NoParams
  exchangeBox: NoParams
  /** `exchangeCounts` is the remaining time of the exchange rights, in ms. */
  starOrder: { exchangeCounts?: number; inviteCode?: string }
  taskCenter: NoParams
  starRule: NoParams
  starCenter: NoParams

  // Seasons
  /** `openHelp` opens the dialog for a friend’s code. */
  vipHelpActivity: { openHelp?: boolean }
  starsHelpActivity: NoParams

  // Profile and settings
  noticeCenter: NoParams
  noticeDetail: NoticeParams
  noticeFeedBack: NoticeParams
  changeAvatar: NoParams
  contactUs: NoParams
  feedBack: NoParams
  information: NoParams
  eyecareExplain: NoParams
  redeemCode: NoParams
  envConfig: NoParams
  userGuide: NoParams
  sensorsSetting: NoParams
}

/** Accepted by every route: where the user came from, for analytics. */
type Origin = { source?: string; 来源?: string }

export type ParamsOf<Name extends RouteName> = RouteParams[Name] & Origin

/** A route with its own params. */
export type StackEntry = { [Name in RouteName]: { name: Name; params?: ParamsOf<Name> } }[RouteName]
