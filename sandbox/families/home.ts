/*
 * Answers the requests that set up the home screen: app versions, module order, banners,
 * shortcuts, texts, the daily quote and medals. The answers come from constants and from small
 * builders that put the call's origin into picture and page addresses. No handler here reads or
 * changes an account, so two callers with the same origin, query and day get the same home.
 */
import { version } from '../../package.json'
import type { AppVersionInfo, HomeBanner, HomeModule, ShortcutEntry } from '../../src/core/api'
import { DAY, dateOf } from '../accountState'
import { medals, quotes } from '../content/learning'
import { type Call, type Family, refuse } from '../family'

/** Older app versions are offered this update; below 7.0.0 it is forced. */
const newest = {
  version,
  info: ['和Pindo一起练习，收集更多星星', '错题本更好用了', '修复了一些小问题'],
  force_updates_version: '7.0.0',
  updates_tips_version: version,
}
/**
 * The stores share one object, so a change to `newest` reaches them all. The handler sends the
 * whole map as JSON text.
 */
const versions: AppVersionInfo = Object.fromEntries(
  ['HUAWEI', 'Xiaomi', 'OPPO', 'VIVO', 'QQ', 'dovrel', 'iOS'].map((store) => [store, newest]),
)

/**
 * The code identifies a module and says nothing of its place: code 8 stands fourth, with weight
 * 80.
 */
const modules: HomeModule[] = [
  { code: 1, name: '轮播图', weight: 100 },
  { code: 2, name: '金刚区', weight: 90 },
  { code: 3, name: '体验课', weight: 85 },
  { code: 8, name: '我的课程', weight: 80 },
  { code: 13, name: '新人福利', weight: 75 },
  { code: 6, name: '热门同步视频', weight: 70 },
  { code: 14, name: '奥数排位赛', weight: 65 },
  { code: 5, name: '高频易错题', weight: 60 },
  { code: 10, name: '趣味奥数课程', weight: 55 },
  { code: 4, name: '大家都在学', weight: 50 },
  { code: 9, name: '热门培优视频', weight: 45 },
  { code: 11, name: '易错题排行榜', weight: 40 },
  { code: 7, name: '福利卡片', weight: 35 },
  { code: 12, name: '每日一句', weight: 30 },
]

/**
 * The picture comes without its extension. The target is spread last, so it can add a destination
 * and also override a default such as `times`.
 */
const banner = (banner_id: number, title: string, picture: string, target: Partial<HomeBanner>): HomeBanner => ({
  banner_id,
  title,
  image_url: `${picture}.png`,
  app_version: '7.0.0',
  os: 3,
  times: 5,
  ...target,
})
const banners = ({ origin }: Call) => [
  banner(1, '做任务，攒星星', `${origin}/app/banner-stars`, { page_url: 'taskCenter' }),
  banner(2, '亲子数学周', `${origin}/app/banner-family`, { h5_url: `${origin}/activity/familyMaths` }),
]

const shortcut = (entrance: number, name: string, picture: string, target: Partial<ShortcutEntry>): ShortcutEntry => ({
  entrance,
  name,
  icon: `${picture}.png`,
  version: '7.0.0',
  os: 3,
  ...target,
})
/**
 * The entrance numbers run down from 4 to 1, against the order of the list.
 */
const shortcuts = ({ origin }: Call) => [
  shortcut(4, '今天学什么', `${origin}/app/tile-learn`, { h5_url: `${origin}/learn` }),
  shortcut(3, '课后检测', `${origin}/app/tile-check`, { page_url: 'unitlist' }),
  shortcut(2, '每日任务', `${origin}/app/tile-tasks`, { page_url: 'taskCenter' }),
  shortcut(1, '数学游戏', `${origin}/app/tile-game`, { page_url: 'gameCenter' }),
]

/** Configurable texts by home module. The welfare card reads its title, description and button, in that order. */
const documents = new Map([['bottom_card', ['送你一份数学学习礼包', '各年级重难点总结 + 口算练习卡', '免费领取']]])

/**
 * A plain date parses as midnight UTC, so dividing by DAY gives a whole number and the quote
 * changes once per date: with ten quotes, day 20,003 picks index 3. The medal lookup takes the
 * last one whose requirement is met, so medals must be sorted upwards. A missing percentage
 * becomes NaN, meets no requirement and is refused.
 */
export const homeFamily: Family = {
  'GET /api/common/info/app_version': () => ({ info: JSON.stringify(versions) }),
  'GET vip/ios/verify': () => ({ flag: false }),
  'GET home/app_unify_config': () => ({}),
  'POST ai/abtest/control': ({ origin }) => ({
    data: { controls: [{ name: 'raceurl', value: `${origin}/game/zornelGo/v4.5.0/` }] },
  }),

  'GET home/banners': (call) => ({ banner_list: banners(call) }),
  'GET home/sec_function': (call) => ({ sec_function_list: shortcuts(call) }),
  'GET py/course/home/modules': () => ({ modules }),
  'GET home/app_doc_config': ({ query }) => ({
    doc_list: (documents.get(String(query.module_name)) ?? []).map((char_desc) => ({ char_desc })),
  }),
  'GET py/course/famous/quotes': ({ now }) => quotes[(Date.parse(dateOf(now)) / DAY) % quotes.length] ?? {},

  'GET medal/medal_rank_list': () => ({ medal_rank_list: medals }),
  'GET medal/specified_medal_rank': ({ query }) =>
    medals.findLast(({ required }) => required <= Number(query.percentage)) ?? refuse(400, 4000043, '没有这个勋章'),
}
