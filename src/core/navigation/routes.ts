type Presentation = {
  /** The title of the navigator's own header. Without one the screen has none. */
  header?: string
  /** The platform on which the back swipe is enabled. */
  backGesture?: 'ios' | 'android' | 'nowhere'
  /** A card that slides up from the bottom while the screen below shrinks back. */
  modal?: boolean
  /** Transition durations in ms, instead of the default spring. */
  timing?: { open: number; close: number }
}

// `pageName` is sent to analytics verbatim, spaces included.
const rows = [
  { name: 'login', pageName: '登录页', backGesture: 'nowhere' },
  { name: 'popuplogin', pageName: '登录页', modal: true },
  { name: 'index', pageName: '根目录页' },
  { name: 'unitList', pageName: '同步练习列表页' },
  { name: 'webContent', pageName: 'webview页面', backGesture: 'nowhere' },
  { name: 'webContentVideo', pageName: '培优/同步学webview页面', backGesture: 'nowhere' },
  { name: 'webContentForNotice', pageName: '通知webview页面', backGesture: 'nowhere' },
  { name: 'userProto', pageName: '用户协议' },
  { name: 'contactUs', pageName: '联系客服页' },
  { name: 'userGuide', pageName: '使用指南页' },
  { name: 'information', pageName: '关于我们页' },
  { name: 'deleteAccount', pageName: '删除账户页' },
  { name: 'wrongNote', pageName: '错题本页' },
  { name: 'newWrongNote', pageName: '新题库错题本页' },
  { name: 'redeemCode', pageName: '兑换码页' },
  { name: 'wrongTestReport', pageName: '错题测试报告页' },
  { name: 'unitTestReport', pageName: '单元测试报告页' },
  { name: 'newUnitTextReport', pageName: '单元测试报告页' },
  { name: 'knowledgeMap', pageName: '知识地图页' },
  { name: 'mockTest', pageName: '模拟测试列表页' },
  { name: 'extendExercise', pageName: '思维进阶列表页' },
  { name: 'envConfig', pageName: '环境配置页', header: '环境配置' },
  { name: 'unitPractiseReport', pageName: ' 单元练习报告页' },
  { name: 'videoPractiseReport', pageName: '新题库结算页' },
  { name: 'syncPractiseReport', pageName: '新题库练习结算页' },
  { name: 'syncTestReport', pageName: '新题库单元测结算页' },
  { name: 'unitPractiseReportAB', pageName: '单元练习报告页' },
  { name: 'questionCardNew', pageName: '答题卡页' },
  { name: 'newQuestionCard', pageName: '新题库答题卡页' },
  { name: 'feedBack', pageName: '用户反馈页' },
  { name: 'eyecareExplain', pageName: '护眼说明页' },
  { name: 'starCenter', pageName: '星光中心页' },
  { name: 'starRule', pageName: '星光值规则页' },
  { name: 'taskCenter', pageName: '任务中心页' },
  { name: 'noticeCenter', pageName: '通知中心页' },
  { name: 'noticeDetail', pageName: '通知详情页' },
  { name: 'noticeFeedBack', pageName: '系统通知反馈页' },
  { name: 'exchangeBox', pageName: '兑换中心页' },
  { name: 'videoContent', pageName: '同步视频播放页', timing: { open: 50, close: 50 } },
  { name: 'accountbind', pageName: '账号绑定页' },
  { name: 'phonebind', pageName: '手机号绑定页' },
  { name: 'unitListNew', pageName: '课后检测页', backGesture: 'nowhere' },
  { name: 'smallClass', pageName: '知识精讲页' },
  { name: 'webContentActivity', pageName: '活动页' },
  { name: 'paySuccess', pageName: '支付成功页' },
  { name: 'membership', pageName: '会员中心页' },
  { name: 'paypage', pageName: '会员支付页' },
  { name: 'finalsprint', pageName: '期末冲刺页' },
  { name: 'starOrder', pageName: '我的订单页' },
  { name: 'infoShow', pageName: '功能介绍页' },
  { name: 'changeAvatar', pageName: '修改头像页' },
  { name: 'couponList', pageName: '优惠券列表页' },
  { name: 'newVideoBox', pageName: '培优视频播放页', timing: { open: 0, close: 50 } },
  { name: 'qrCodePayBox', pageName: '二维码支付页' },
  { name: 'coursePay', pageName: '课程支付页' },
  { name: 'courseQrcodePay', pageName: '课程二维码支付页' },
  { name: 'coursePaySuccess', pageName: '课程二维码支付成功页' },
  { name: 'courseAdvView', pageName: 'webview活动页' },
  { name: 'advanceClass', pageName: '体验课详情页' },
  { name: 'syncLearn', pageName: '同步列表页' },
  { name: 'syncLearnInfo', pageName: '同步详情页' },
  { name: 'syncClassInfo', pageName: '同步详情页' },
  { name: 'testingPoints', pageName: '考点大纲' },
  { name: 'newTestingPoints', pageName: '考点大纲' },
  { name: 'syncClass', pageName: '同步课堂页' },
  { name: 'partChoose', pageName: '章节选择' },
  { name: 'abilityTest', pageName: 'Tavrin能力检测' },
  { name: 'syncClass2', pageName: '同步课堂页' },
  { name: 'advanceClass1', pageName: '正式课详情页' },
  { name: 'advanceClass2', pageName: '专题课详情页' },
  { name: 'courseAdvView1', pageName: '正式课落地页' },
  { name: 'gameCenter', pageName: '游戏大厅_首页' },
  { name: 'webContentPro', pageName: 'webViewPro-测试页' },
  { name: 'myAdvanceClass', pageName: '我的课程页' },
  { name: 'deviceLogin', pageName: 'Dovrel登录页' },
  { name: 'coursePlan', pageName: '专属计划页' },
  { name: 'vipHelpActivity', pageName: '助力通行证_首页' },
  { name: 'coursePackList', pageName: '专题列表页' },
  { name: 'starLightCenter', pageName: '星光中心页' },
  { name: 'starsHelpActivity', pageName: '星光通行证' },
  { name: 'payCenter', pageName: '会员支付中心', backGesture: 'android' },
  { name: 'sensorsSetting', pageName: '神策url设置' },
  { name: 'ActivityPopInfo', pageName: 'vip活动页' },
  { name: 'WebContentUniversal', pageName: 'webContent通用页面' },
] as const satisfies readonly (Presentation & { name: string; pageName: string })[]

export type RouteName = (typeof rows)[number]['name']
export type RouteRow = Presentation & { name: RouteName; pageName: string }

export const routeTable: readonly RouteRow[] = rows
export const routeNames = routeTable.map(({ name }) => name)

/** The names with which a push notification can open a root tab. @public */
export const tabPages = ['home', 'StarCenter', 'membership', 'UserPage', 'gameCenter']

const isAmong = (names: readonly string[], name?: string) =>
  names.some((known) => known.toLowerCase() === name?.toLowerCase())

export const isTabPage = (name?: string) => isAmong(tabPages, name)
/** @public */
export const isRouterPage = (name?: string) => isAmong(routeNames, name)

/** The page name behind a route name or an entry such as "Tab-gameCenter"; any other text stays as it is. */
export function getPageChName(name?: string) {
  const route = name?.replace('Tab-', '').toLowerCase()
  return routeTable.find((row) => row.name.toLowerCase() === route)?.pageName ?? name
}
