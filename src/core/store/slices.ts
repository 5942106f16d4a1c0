import { fields, perAccount } from './fields'

const weChat = fields('weChat', { isInstall: false, isWXAppSupportApi: false })
export const { setIsInstall, setIsWXAppSupportApi } = weChat.actions
export const { selectIsInstall } = weChat.selectors

/** Nothing sets the starting day yet: the daily plan reads -1 and begins by itself. */
const startPlan = fields('startPlan', { currentDay: -1 })
export const { selectCurrentDay } = startPlan.selectors

/** A knowledge point of a unit, and how far the child has come with it. */
export type KnowledgePoint = {
  /** Names it everywhere. */
  name: string
  /** How often the child has done it. */
  done_num: number
  /** 0 to 100. */
  max_score: number
  /** Its questions. */
  timu_num: number
  /** How many learners have finished it. */
  all_finish_times: number
  /** Kinds of questions done, and all there are. */
  typedo: number
  type_num: number
  /** Which design its report has. */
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
