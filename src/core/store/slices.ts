import { fields, perAccount } from './fields'

const weChatSlice = fields('weChat', { isInstall: false, isWXAppSupportApi: false })
export const { setIsInstall, setIsWXAppSupportApi } = weChatSlice.actions
export const { selectIsInstall } = weChatSlice.selectors

/** Nothing sets `currentDay` yet: at -1 the daily plan picks its own starting day. */
const startPlanSlice = fields('startPlan', { currentDay: -1 })
export const { selectCurrentDay } = startPlanSlice.selectors

/** A knowledge point of a unit, and how far the child has come with it. */
export type KnowledgePoint = {
  /** Also serves as its id. */
  name: string
  /** How often the child has done it. */
  done_num: number
  /** 0 to 100. */
  max_score: number
  /** Number of questions. */
  timu_num: number
  /** How many learners have finished it. */
  all_finish_times: number
  /** Finished and total question types. */
  typedo: number
  type_num: number
  /** Selects the report's design. */
  report_ver?: number
}

/** Guide masks still to be shown: all pending on the first run, none on a later start. */
const userGuideSlice = fields('userGuide', {
  taskStatus: false,
  dailyStatus: false,
  moreRuleStatus: false,
  shopGuideStatus: false,
  expandListStatus: false,
  practiseListStatus: false,
})
export const {
  setTaskStatus,
  setDailyStatus,
  setMoreRuleStatus,
  setShopGuideStatus,
  setExpandListStatus,
  setPractiseListStatus,
} = userGuideSlice.actions
export const {
  selectTaskStatus,
  selectDailyStatus,
  selectMoreRuleStatus,
  selectShopGuideStatus: selectShopStatus,
  selectExpandListStatus,
  selectPractiseListStatus,
} = userGuideSlice.selectors

const indexSlice = fields('index', {
  memberShipGoWhere: '',
  activityPopshow: false,
  activityLastShowDate: '',
  homeRequested: false,
  /** Home modules whose exposure was reported in this run, each with its count. */
  homeModuleExposure: {} as Record<string, number>,
  /** The same for the items inside them, by content id. */
  homeContentExposure: {} as Record<string, number>,
  pyVideoUpdate: false,
  homePageDot: false,
  gameReLoad: false,
})
export const {
  setMemberShipGoWhere,
  setActivityPopshow,
  setActivityLastShowDate,
  setHomeRequested,
  setHomeModuleExposure,
  setHomeContentExposure,
  setPyVideoUpdate,
  setHomePageDot,
  setGameReLoad,
} = indexSlice.actions
export const {
  selectMemberShipGoWhere,
  selectActivityPopshow,
  selectActivityLastShowDate,
  selectHomeRequested,
  selectHomeModuleExposure,
  selectPyVideoUpdate,
  selectHomePageDot,
  selectGameReLoad,
} = indexSlice.selectors

export const smallReducers = {
  weChat: weChatSlice.reducer,
  startPlan: startPlanSlice.reducer,
  userGuide: userGuideSlice.reducer,
  index: perAccount(indexSlice.reducer, [
    'activityPopshow',
    'activityLastShowDate',
    'homeRequested',
    'pyVideoUpdate',
    'homePageDot',
  ]),
}
