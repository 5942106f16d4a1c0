import type { AwardGroup, StarOrderRecord } from '../src/core/api'
import { accountOf, accountState, DAY, dateOf } from './accountState'
import type { Prize } from './content/prizes'
import { giveMembership } from './families/vip'
import { type Account, type Call, refuse } from './family'
import { demoLogin, memberLogin } from './people'

export const pictureOf = ({ origin }: Call, icon: string) => `${origin}/app/emoji/${icon}.webp`

/** The servers' date as a number that counts days. */
export const dayOf = (now: number) => Date.parse(dateOf(now)) / DAY

/** The two ready-made accounts have a past; any other starts at the beginning. */
export function byLogin<State>(account: Account, states: { demo: State; member: State; other: State }) {
  if (account.user.phone_num === demoLogin.phone) return states.demo
  return account.user.phone_num === memberLogin.phone ? states.member : states.other
}

export const ordersOf = accountState((): StarOrderRecord[] => [])

/** A physical good waits for its code to reach the customer service; any other is received at once. */
export function addOrder(call: Call, good: { title: string; icon: string; price: number; isPhysical: boolean }) {
  const account = accountOf(call)
  const orders = ordersOf(account)
  const id = orders.length + 1
  const exchangeCode = good.isPhysical ? `TV${account.user.user_id}${String(id).padStart(3, '0')}` : ''
  orders.unshift({
    id,
    title: good.title,
    stars: good.price,
    goodsImgNew: pictureOf(call, good.icon),
    exchangeTime: new Date(call.now + DAY / 3).toISOString().slice(0, 19),
    state: good.isPhysical ? 0 : 1,
    exchangeCode,
  })
  return exchangeCode
}

export function grant(call: Call, { kind, count, name, icon }: Prize) {
  const account = accountOf(call)
  if (kind === 'stars') account.stars += count
  else if (kind === 'coins') account.vip.tvc += count
  else if (kind === 'days') giveMembership(account, { days: count }, call.now)
  else addOrder(call, { title: name, icon, price: 0, isPhysical: true })
}

/** A reward group of a pass. `reward_type` is 1 for everybody, 2 for members, 3 for the wish. */
export type Group = { id: number; reward_type: number; prizes: Prize[] }

const ITEM_TYPES = { stars: 1, coins: 2, days: 3, physical: 6 }

export const awardGroupOf = (call: Call, { id, reward_type, prizes }: Group, receive_status: number): AwardGroup => ({
  id,
  reward_type,
  receive_status,
  award_list: prizes.map(({ id, name, icon, count, kind, attr }) => ({
    id,
    count,
    item_name: name,
    icon: pictureOf(call, icon),
    item_type: ITEM_TYPES[kind],
    item_label_type: attr,
  })),
})

/** A season of either pass is a calendar month. */
export function seasonAt(now: number) {
  const [year = 0, month = 0] = dateOf(now).split('-').map(Number)
  const end = Date.UTC(year, month) - DAY / 3
  return { id: year * 100 + month, secondsLeft: Math.ceil((end - now) / 1000) }
}

/** Like `accountState`, but it begins anew with each season. `isFirst` for the season in which it is first read. */
export function seasonState<State extends object>(initial: (account: Account, isFirst: boolean) => State) {
  const seasonsOf = accountState(() => new Map<number, State>())
  return (account: Account, now: number) => {
    const seasons = seasonsOf(account)
    const { id } = seasonAt(now)
    const state = seasons.get(id) ?? initial(account, seasons.size === 0)
    seasons.set(id, state)
    return state
  }
}

/** The groups that a claim names. Refuses the whole claim if one of them isn't `open`. */
export function askedGroups({ body }: Call, open: Group[]) {
  const ids: unknown[] = Array.isArray(body.award_id_list) ? body.award_id_list : []
  const asked = open.filter(({ id }) => ids.includes(id))
  return asked.length > 0 && asked.length === ids.length ? asked : refuse(400, 4000071, '没有可以领取的奖励')
}
