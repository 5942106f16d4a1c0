import { version } from '../../package.json'
import type { AppVersionInfo, HomeBanner, HomeModule, ShortcutEntry } from '../../src/core/api'
import { accountOf, DAY, dateOf } from '../accountState'
import { medals, quotes } from '../content/learning'
import { type Call, type Family, refuse } from '../family'

/** A phone that runs an older version is offered this one; below 7 it must take it. */
const newest = {
  version,
  info: ['和Pindo一起练习，收集更多星星', '错题本更好用了', '修复了一些小问题'],
  force_updates_version: '7.0.0',
  updates_tips_version: version,
}
const versions: AppVersionInfo = Object.fromEntries(
  ['HUAWEI', 'Xiaomi', 'OPPO', 'VIVO', 'QQ', 'dovrel', 'iOS'].map((store) => [store, newest]),
)

const modules: HomeModule[] = [
  { code: 1, name: '轮播图', weight: 100 },
  { code: 2, name: '金刚区', weight: 90 },
]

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
const shortcuts = ({ origin }: Call) => [
  shortcut(4, '今天学什么', `${origin}/app/tile-learn`, { h5_url: `${origin}/learn` }),
  shortcut(3, '课后检测', `${origin}/app/tile-check`, { page_url: 'unitlist' }),
  shortcut(2, '每日任务', `${origin}/app/tile-tasks`, { page_url: 'taskCenter' }),
  shortcut(1, '数学游戏', `${origin}/app/tile-game`, { page_url: 'gameCenter' }),
]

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
  'GET home/app_doc_config': () => ({ doc_list: [] }),
  'GET py/course/famous/quotes': ({ now }) => quotes[(Date.parse(dateOf(now)) / DAY) % quotes.length] ?? {},
  'PUT home/doudian/exchange_code': (call) => {
    accountOf(call)
    return { code: 2, product_name: '', product_id: '', msg: '兑换码无效，请检查后再试' }
  },

  'GET medal/medal_rank_list': () => ({ medal_rank_list: medals }),
  'GET medal/specified_medal_rank': ({ query }) =>
    medals.findLast(({ required }) => required <= Number(query.percentage)) ?? refuse(400, 4000043, '没有这个勋章'),
}
