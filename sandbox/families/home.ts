import { version } from '../../package.json'
import type { AppVersionInfo } from '../../src/core/api'
import { medals, quotes } from '../content/learning'
import type { Family } from '../family'
import { accountOf, DAY, dateOf } from './kept'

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

export const homeFamily: Family = {
  'GET /api/common/info/app_version': () => ({ info: JSON.stringify(versions) }),
  'GET vip/ios/verify': () => ({ flag: false }),
  'GET home/app_unify_config': () => ({}),
  'POST ai/abtest/control': ({ origin }) => ({
    data: { controls: [{ name: 'raceurl', value: `${origin}/game/zornelGo/v4.5.0/` }] },
  }),

  'GET home/banners': () => ({ banner_list: [] }),
  'GET home/sec_function': () => ({ sec_function_list: [] }),
  'GET py/course/home/modules': () => ({ modules: [] }),
  'GET home/app_doc_config': () => ({ doc_list: [] }),
  'GET py/course/famous/quotes': ({ now }) => quotes[(Date.parse(dateOf(now)) / DAY) % quotes.length],
  'PUT home/doudian/exchange_code': (call) => {
    accountOf(call)
    return { code: 2, product_name: '', product_id: '', msg: '兑换码无效，请检查后再试' }
  },

  'GET medal/medal_rank_list': () => ({ medal_rank_list: medals }),
  'GET medal/specified_medal_rank': ({ query }) =>
    medals.findLast(({ required }) => required <= Number(query.percentage)) ?? medals[0],
}
