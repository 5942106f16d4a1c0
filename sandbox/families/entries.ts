/*
 * Builds the menu of screens that the page of entries shows, sorted into titled groups. Each group
 * is a function of the call, so that one of them can point at the unit and part where the account
 * stands while the others return fixed lists. The family's handler runs them all, fills in missing
 * params and turns icon codes into emoji pictures. Nothing is stored here.
 */
import type { RouteName } from '../../src/core/navigation/routes'
import { emoji } from '../emoji'
import type { Call, Family } from '../family'
import { currentPartOf } from '../syncParts'
import { FRIEND_CODE } from './assistPass'
import { TEST_STARS } from './syncClass'

/** `icon` names a file of the emoji set. */
type Entry = { name: string; hint: string; icon: string; route: RouteName; params?: object }

/** Screens that only a server or a hosted page leads to. The page "今天学什么" lists them. */
const groups: Record<string, (call: Call) => Entry[]> = {
  练一练: () => [
    { name: '思维进阶', hint: '每个单元的附加题', icon: '1f9e0', route: 'extendExercise' },
    { name: '单元模拟考', hint: '单元、期中和期末', icon: '1f4dd', route: 'mockTest' },
    { name: '期末冲刺', hint: '找出还不熟的知识点', icon: '1f680', route: 'finalsprint' },
    { name: '错题本', hint: '课后检测和模拟考的错题', icon: '1f4d5', route: 'wrongNote' },
    { name: '同步错题本', hint: '同步学和课程的错题', icon: '1f4d8', route: 'newWrongNote' },
    { name: '今日错题小结', hint: '看看今天的任务进度', icon: '1f3af', route: 'wrongTestReport' },
    { name: '答题比赛', hint: '单独打开数学游戏', icon: '1f3ae', route: 'gameCenter' },
  ],
  看视频: () => [{ name: '同步视频', hint: '跟着课本看讲解', icon: '1f4fa', route: 'smallClass' }],
  同步学: ({ account }) => {
    // Without an account the destructuring meets an empty object, so the index falls back to 0 and
    // the part stays undefined.
    const { unitIndex: index = 0, part } = account ? currentPartOf(account) : {}
    // Shared by the three screens about a single part or its unit; the unit outline adds the index
    // to it. The ability test takes the index without the part.
    const params = { part_id: part?.id }
    return [
      { name: '同步课堂', hint: '测一测，再一节一节提分', icon: '1f4c8', route: 'syncClass' },
      {
        name: '能力检测',
        hint: '预测这个单元的成绩',
        icon: '1f52d',
        route: 'abilityTest',
        params: { index, star_num: TEST_STARS },
      },
      { name: '章节选择', hint: '看看每一节学到哪儿了', icon: '1f4d1', route: 'partChoose' },
      { name: '同步学', hint: '看视频，闯关练习', icon: '1f4d6', route: 'syncLearn' },
      { name: '本节重难点', hint: '视频、考点和练习中心', icon: '1f3ac', route: 'syncClassInfo', params },
      { name: '本节考点', hint: '这一节要学会什么', icon: '1f4cc', route: 'testingPoints', params },
      {
        name: '单元考点',
        hint: '整个单元的考点大纲',
        icon: '1f4da',
        route: 'newTestingPoints',
        params: { index, ...params },
      },
    ]
  },
  // The `-fe0f` ending belongs to the picture's file name and can't be dropped.
  好课程: () => [
    { name: '专属计划', hint: '从体验课开始', icon: '1f5fa-fe0f', route: 'coursePlan' },
    { name: '我的课程', hint: '已经报名的课', icon: '1f393', route: 'myAdvanceClass' },
  ],
  // The hint is built from the constant in assistPass, so the code on display follows any change
  // there.
  赚星星: () => [
    { name: '每日打卡', hint: '连续七天有大礼', icon: '1f4c5', route: 'starCenter' },
    { name: '星光商城', hint: '用星光换礼品', icon: '1f381', route: 'exchangeBox' },
    { name: '星光中心', hint: '领福利，看通行证', icon: '1f31f', route: 'starLightCenter' },
    {
      name: '帮小熊助力',
      hint: `助力码 ${FRIEND_CODE}`,
      icon: '1f43b',
      route: 'vipHelpActivity',
      params: { openHelp: true },
    },
  ],
  给家长: () => [
    { name: '会员中心', hint: '会员能做什么，怎样开通', icon: '1f451', route: 'membership' },
    { name: '会员优惠', hint: '新人价和折上折', icon: '1f381', route: 'webContentActivity' },
    { name: '功能介绍', hint: '课前、课后到备考', icon: '1f4a1', route: 'infoShow' },
    { name: '使用指南', hint: '入门练习和学习攻略', icon: '1f9ed', route: 'userGuide' },
    { name: '护眼提醒', hint: '每30分钟休息一下', icon: '1f440', route: 'eyecareExplain' },
    { name: '会员兑换码', hint: '试试 TAVRIN30', icon: '1f39f-fe0f', route: 'redeemCode' },
    { name: '联系我们', hint: '添加客服，反馈问题', icon: '1f3a7', route: 'contactUs' },
  ],
}

/**
 * The order of the spread matters. The empty params come first, so an entry's own replace them;
 * the icon comes last, so the picture replaces the bare code: `1f9e0` goes to emoji as
 * `1f9e0.webp`. Groups keep the order in which they are written above, and one without entries is
 * left out.
 */
export const entryFamily: Family = {
  'GET learn/entries': (call) => ({
    groups: Object.entries(groups)
      .map(([title, entriesOf]) => ({
        title,
        entries: entriesOf(call).map((entry) => ({ params: {}, ...entry, icon: emoji(`${entry.icon}.webp`) })),
      }))
      .filter(({ entries }) => entries.length > 0),
  }),
}
