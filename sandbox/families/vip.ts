/*
 * Holds the membership rules that other families ask about, and the redeem codes that grant a
 * membership. Expiry is judged against the time passed in, so a membership ends without anything
 * being written.
 */
import { accountOf, accountState, DAY } from '../accountState'
import { type Account, type Family, refuse } from '../family'

/** The account stores the expiry time; the app receives the remaining duration. */
const timeLeft = (account: Account | undefined, now: number) => Math.max(0, (account?.vip.expiration ?? 0) - now)

export const isMember = (account: Account | undefined, now: number) => timeLeft(account, now) > 0
export const hasDoubleStars = (account: Account, now: number) =>
  isMember(account, now) && account.vip.rights.some(({ id }) => id === 1)

/**
 * Without `isHigher`, the days count for whichever tier is active.
 */
type Membership = { days: number; isHigher?: boolean }

/** Extends an active membership, and never downgrades the higher tier. */
export function giveMembership(account: Account, { days, isHigher }: Membership, now: number) {
  // The tier is chosen before the expiry moves. Otherwise a lapsed higher membership would look
  // active again and be renewed as such.
  const { vip } = account
  const kind =
    isHigher || hasDoubleStars(account, now)
      ? { name: '高级会员', rights: [{ id: 1 }] }
      : { name: '初级会员', rights: [] }
  // With 10 days left, 30 more make 40; after expiry, the 30 days start now. `tvc` is left as it
  // is.
  Object.assign(vip, kind, { expiration: Math.max(vip.expiration, now) + days * DAY })
}

/** Redeem codes, each usable once per account. */
const codes = new Map<unknown, Membership>([
  ['TAVRIN30', { days: 30 }],
  ['TAVRIN365', { days: 365, isHigher: true }],
])

const redeemedCodesOf = accountState(() => new Set<unknown>())

/**
 * `expiration` comes after the spread so that the remaining time replaces the stored timestamp.
 */
export const vipFamily: Family = {
  'GET vip/user_vip_info': ({ account, now }) => ({
    ...(account?.vip ?? { name: '', rights: [], tvc: 0 }),
    expiration: timeLeft(account, now),
  }),
  'POST vip/redeem_code': (call) => {
    const account = accountOf(call)
    const code = call.body.redeem_code
    const membership = codes.get(code) ?? refuse(400, 4000050, '兑换码无效，请检查后再试')
    const redeemed = redeemedCodesOf(account)
    if (redeemed.has(code)) refuse(400, 4000051, '您已经使用过这个兑换码')
    redeemed.add(code)
    giveMembership(account, membership, call.now)
  },
}
