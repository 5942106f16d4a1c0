import type { RouteName } from './routes'

type NoParams = Record<never, never>

/** A route whose params are not typed yet. */
type Untyped = Record<string, unknown>

/** The params of every route, as a caller inside the app must pass them. */
type RouteParams = {
  // Root and account
  index: Untyped
  login: Untyped
  popuplogin: Untyped
  deviceLogin: Untyped
  userProto: Untyped
  accountbind: Untyped
  phonebind: Untyped
  deleteAccount: Untyped

  // Hosted pages
  webContent: Untyped
  webContentVideo: Untyped
  webContentForNotice: Untyped
  webContentPro: Untyped
  WebContentUniversal: Untyped
  payCenter: Untyped
  courseAdvView: Untyped
  courseAdvView1: Untyped
  coursePackList: Untyped
  gameCenter: Untyped

  // Practice
  unitList: NoParams
  unitListNew: Untyped
  knowledgeMap: { unitid: number }
  extendExercise: Untyped
  mockTest: Untyped
  wrongNote: Untyped
  newWrongNote: Untyped
  wrongTestReport: Untyped

  // Reports
  unitPractiseReport: Untyped
  unitPractiseReportAB: Untyped
  questionCardNew: Untyped
  newQuestionCard: Untyped
  videoPractiseReport: Untyped
  syncPractiseReport: Untyped
  finalsprint: Untyped
  unitTestReport: Untyped
  newUnitTextReport: Untyped
  syncTestReport: Untyped

  // Videos
  videoContent: Untyped
  smallClass: Untyped
  newVideoBox: Untyped

  // Sync learning
  syncClass: Untyped
  syncClass2: Untyped
  abilityTest: Untyped
  partChoose: Untyped
  syncLearn: Untyped
  syncLearnInfo: Untyped
  syncClassInfo: Untyped
  testingPoints: Untyped
  newTestingPoints: Untyped

  // Courses
  advanceClass: Untyped
  advanceClass1: Untyped
  advanceClass2: Untyped
  myAdvanceClass: Untyped
  coursePlan: Untyped

  // Membership and payments
  paypage: Untyped
  membership: Untyped
  couponList: Untyped
  qrCodePayBox: Untyped
  paySuccess: Untyped
  coursePay: Untyped
  courseQrcodePay: Untyped
  coursePaySuccess: Untyped
  webContentActivity: Untyped
  ActivityPopInfo: Untyped
  infoShow: Untyped

  // Rewards
  starLightCenter: Untyped
  exchangeBox: Untyped
  starOrder: Untyped
  taskCenter: Untyped
  starRule: Untyped
  starCenter: Untyped

  // Seasons
  vipHelpActivity: Untyped
  starsHelpActivity: Untyped

  // Profile and settings
  noticeCenter: Untyped
  noticeDetail: Untyped
  noticeFeedBack: Untyped
  changeAvatar: Untyped
  contactUs: Untyped
  feedBack: Untyped
  information: Untyped
  eyecareExplain: Untyped
  redeemCode: Untyped
  envConfig: Untyped
  userGuide: Untyped
  sensorsSetting: Untyped
}

/** Accepted by every route: where the user came from, for analytics. */
type Origin = { source?: string; 来源?: string }

export type ParamsOf<Name extends RouteName> = RouteParams[Name] & Origin

/** A route with its own params. */
export type StackEntry = { [Name in RouteName]: { name: Name; params?: ParamsOf<Name> } }[RouteName]
