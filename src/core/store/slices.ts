import { fields, perAccount } from './fields'

const weChat = fields('weChat', { isInstall: false, isWXAppSupportApi: false })
export const { setIsInstall, setIsWXAppSupportApi } = weChat.actions
export const { selectIsInstall } = weChat.selectors

/** Nothing sets `currentDay` yet: at -1 the daily plan picks its own starting day. */
const startPlan = fields('startPlan', { currentDay: -1 })
export const { selectCurrentDay } = startPlan.selectors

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

const knowledge = fields('knowledge', { knowledgeList: [] as KnowledgePoint[] })
export const { setKnowledgeList } = knowledge.actions
export const { selectKnowledgeList } = knowledge.selectors

/** Guide masks still to be shown: all pending on the first run, none on a later start. */
const userGuide = fields('userGuide', {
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
} = userGuide.actions
export const {
  selectTaskStatus,
  selectDailyStatus,
  selectMoreRuleStatus,
  selectShopGuideStatus: selectShopStatus,
  selectExpandListStatus,
  selectPractiseListStatus,
} = userGuide.selectors

const index = fields('index', {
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
} = index.actions
export const {
  selectMemberShipGoWhere,
  selectActivityPopshow,
  selectActivityLastShowDate,
  selectHomeRequested,
  selectHomeModuleExposure,
  selectPyVideoUpdate,
  selectHomePageDot,
  selectGameReLoad,
} = index.selectors

export const smallReducers = {
  weChat: weChat.reducer,
  startPlan: startPlan.reducer,
  knowledge: perAccount(knowledge.reducer, ['knowledgeList']),
  userGuide: userGuide.reducer,
  index: perAccount(index.reducer, [
    'activityPopshow',
    'activityLastShowDate',
    'homeRequested',
    'pyVideoUpdate',
    'homePageDot',
  ]),
}
