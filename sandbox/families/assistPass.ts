/*
 * Runs the monthly exchange of assists between accounts and the prize tiers it unlocks. An account
 * enters a friend's code, which raises its own `given` and adds its nickname to the friend's
 * helpers. Both numbers together decide which tiers are open, and `received` remembers the groups
 * already claimed. This state is kept per account and season, and the handlers read it through
 * assistsAt or change it through assistsOf.
 */
import { accountOf, DAY } from '../accountState'
import { coins, gifts, memberDays, type Prize, stars } from '../content/prizes'
import { type Account, type Call, type Family, refuse } from '../family'
import { demoLogin, memberLogin, otherFamily } from '../people'
import { askedGroups, awardGroupOf, byLogin, grant, seasonAt, seasonState } from '../prizes'
import { hasFinishedNewbieTask } from './tasks'
import { hasDoubleStars } from './vip'

/** The code of the other family, which the page "今天学什么" shows. */
export const FRIEND_CODE = 'Z10003'

const codeOf = ({ user }: Account) => `Z${user.user_id}`

/**
 * Group ids derive from the count: tier 12 has 121 and 122. Claims are remembered by these ids, so
 * counts must differ between tiers, and changing one detaches it from earlier claims.
 */
const tier = (count: number, basic: Prize[], vip: Prize[]) => ({
  count,
  groups: [
    { id: count * 10 + 1, reward_type: 1, prizes: basic },
    { id: count * 10 + 2, reward_type: 2, prizes: vip },
  ],
})

const topTier = tier(20, gifts(14), [...gifts(10), stars(1000)])
const tiers = [
  tier(1, [stars(100)], [stars(200), coins(10)]),
  tier(3, [stars(200)], [stars(400), coins(20)]),
  tier(5, [stars(300), memberDays(1)], [stars(500), ...gifts(15)]),
  tier(8, [stars(400)], [stars(600), memberDays(7)]),
  tier(12, [stars(500), coins(20)], [stars(800), ...gifts(19)]),
  topTier,
]

/** `helpers` names those who assisted this account. */
const assistsOf = seasonState((account, isFirst) => ({
  given: 0,
  helpers: isFirst ? byLogin(account, { demo: [], member: ['小熊', '小企鹅'], other: [] }) : [],
  received: new Set<number>(),
}))

/**
 * Shared by the calls without an account, so it must stay unchanged; handlers that write use
 * assistsOf instead.
 */
const NO_ASSISTS = { given: 0, helpers: [], received: new Set<number>() }
const assistsAt = ({ account, now }: Call) => (account ? assistsOf(account, now) : NO_ASSISTS)
/**
 * Giving counts as much as receiving: one assist given and two helpers make 3, which opens the
 * tiers 1 and 3.
 */
const countOf = (call: Call) => assistsAt(call).given + assistsAt(call).helpers.length

/** Only the year's package is of the higher kind. */
const hasAnnualVip = ({ account, now }: Call) => !!account && hasDoubleStars(account, now)

/**
 * Other logins need 500 stars at the moment of the call, or the finished newbie task.
 */
const mayAssist = ({ account, now }: Call) =>
  !!account &&
  (byLogin(account, { demo: true, member: true, other: account.stars >= 500 }) || hasFinishedNewbieTask(account, now))

/** The accounts whose code can be entered: the ready-made ones, and every one that has been shown its own. */
const shownCodes = new WeakMap<object, Set<Account>>()
function inviters({ people }: Call) {
  if (!people) return new Set<Account>()
  const readyMade = [
    people.accountOf('phone_num', demoLogin.phone),
    people.accountOf('phone_num', memberLogin.phone),
    people.accountOf('wx', otherFamily),
  ]
  // The stored set itself is returned, so an account added by a caller stays known for the same
  // `people`. Without `people` the set is a throwaway one.
  const accounts = shownCodes.get(people) ?? new Set(readyMade.map(({ account }) => account))
  shownCodes.set(people, accounts)
  return accounts
}

export const assistPassFamily: Family = {
  'GET starlight_mall/assist_active_info': (call) => {
    const { received } = assistsAt(call)
    const recordOf = ({ count, groups }: typeof topTier) => ({
      assist_count: count,
      assist_award: groups.map((group) => awardGroupOf(call, group, received.has(group.id) ? 1 : 0)),
    })
    const { id, secondsLeft } = seasonAt(call.now)
    return {
      season_id: id,
      remain_time: secondsLeft,
      annual_vip: hasAnnualVip(call),
      award_info_list: tiers.map(recordOf),
      is_special_show: recordOf(topTier),
    }
  },
  'GET starlight_mall/goods_exchange_rights': (call) => {
    // Showing the code is what makes it valid for friends to enter.
    if (call.account) inviters(call).add(call.account)
    const { helpers } = assistsAt(call)
    return {
      invite_code: call.account ? codeOf(call.account) : '',
      seconds: (helpers.length * DAY) / 1000,
      assisted_times: countOf(call),
      assist_list: helpers,
    }
  },
  'GET starlight_mall/remain_assist_nums': (call) => ({
    remain_assist_nums: 1 - assistsAt(call).given,
    star_limit_status: mayAssist(call),
  }),
  'PUT starlight_mall/goods_exchange_rights': (call) => {
    // The checks run before any change, so a refused call uses up no assist. An account that has
    // seen its own code is among the inviters, which is why it needs a check of its own.
    const account = accountOf(call)
    const code = String(call.body.code).trim().toUpperCase()
    const friend = [...inviters(call)].find((one) => codeOf(one) === code) ?? refuse(400, 4000072, '没有找到这个助力码')
    if (friend === account) refuse(400, 4000075, '不能给自己助力哦')
    if (!mayAssist(call)) refuse(400, 4000076, '完成新手任务后才能助力')
    const own = assistsOf(account, call.now)
    // One assist per season, matching the 1 that `remain_assist_nums` counts down from.
    if (own.given > 0) refuse(400, 4000077, '您本月的助力次数已达上限')
    own.given += 1
    assistsOf(friend, call.now).helpers.push(account.user.user_nickname)
  },
  'POST starlight_mall/assist_award_receive': (call) => {
    const { received } = assistsOf(accountOf(call), call.now)
    // With a count of 5 and no annual package, the open groups are 11, 31 and 51, less those
    // already received.
    const open = tiers
      .flatMap(({ count, groups }) => (count <= countOf(call) ? groups : []))
      .filter(({ id, reward_type }) => !received.has(id) && (reward_type === 1 || hasAnnualVip(call)))
    for (const group of askedGroups(call, open)) {
      received.add(group.id)
      for (const prize of group.prizes) grant(call, prize)
    }
  },
}
