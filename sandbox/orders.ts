import { randomUUID } from 'node:crypto'
import type { Coupon } from '../src/core/api'
import { accountOf, accountState, DAY, dateOf } from './accountState'
import { coupons, memberships, newUserPackages, promotionPackages } from './content/memberships'
import { allCourses, classOf, grantCourse, ownsCourse } from './families/enrolments'
import { giveMembership, isMember } from './families/vip'
import { type Account, type Call, refuse } from './family'

const MINUTE = 60 * 1000
export const ORDER_LIFE = 30 * MINUTE
/** The coupon of an order that somebody else was to pay comes back so long after the order's end. */
const COUPON_REFUND = 10 * MINUTE

type Package = { id: number; price: number; days: number; isHigher: boolean; alipay_sign_price: number }

/** What an account has bought, and the package that Alipay renews for it (0: none). */
export const purchasesOf = accountState(() => ({ packageIds: new Set<number>(), renewedId: 0 }))

export const isNewBuyer = (account: Account | undefined, now: number) =>
  !account || (!isMember(account, now) && purchasesOf(account).packageIds.size === 0)

export function grantPackage(account: Account, sold: Package, now: number) {
  giveMembership(account, sold, now)
  purchasesOf(account).packageIds.add(sold.id)
}

/** By coupon id: until when it is away. For good once it is spent. */
const couponsAwayOf = accountState(() => new Map<number, number>())

export const couponsOf = (account: Account, now: number): Coupon[] =>
  coupons
    .filter(({ id }) => (couponsAwayOf(account).get(id) ?? 0) <= now)
    .map(({ days, ...coupon }) => ({ ...coupon, end_time: `${dateOf(now + days * DAY)}T23:59:59` }))

type Request = {
  isCourse: boolean
  /** "vip_buy_9", "class_buy_2010". */
  goodsId: unknown
  /** Ends in "-c_id-id" when a coupon is used. */
  title: unknown
  /** In fen. */
  total: unknown
  signsRenewal?: boolean
  /** Of an order that somebody else pays. Any other stays open until it is paid or closed. */
  expiresAt?: number
}

type Sale = { price: number; grant: (now: number) => void; hold?: (until: number) => void }

function courseSale(account: Account, { goodsId }: Request): Sale {
  const course = allCourses.find((one) => `class_buy_${classOf(one)}` === goodsId)
  if (!course) refuse(404, 4040001, '没有找到这门课程')
  if (ownsCourse(account, course.id)) refuse(400, 4000060, '已经报名这门课程')
  return { price: course.price, grant: () => grantCourse(account, course.id) }
}

function membershipSale(account: Account, { goodsId, title, signsRenewal = false }: Request, now: number): Sale {
  const onSale: Package[] = [...memberships, ...promotionPackages, ...(isNewBuyer(account, now) ? newUserPackages : [])]
  const sold = onSale.find(({ id }) => `vip_buy_${id}` === goodsId) ?? refuse(404, 4040002, '没有这个套餐')
  if (signsRenewal !== sold.alipay_sign_price > 0) refuse(400, 4000061, '续费套餐只能用支付宝签约购买')
  if (signsRenewal && purchasesOf(account).renewedId) refuse(400, 4000067, '已经开通自动续费')

  const suffix = /-\d+-\d+$/.exec(String(title))?.[0]
  const coupon = couponsOf(account, now).find(({ c_id, id }) => `-${c_id}-${id}` === suffix)
  if (suffix && !coupon?.vip_type.includes(String(sold.id))) refuse(400, 4000062, '优惠券不能使用')
  const price = Math.floor(((sold.price - 100 * (coupon?.coupons_type1 ?? 0)) * (coupon?.coupons_type2 || 10)) / 10)

  const hold = (until: number) => void (coupon && couponsAwayOf(account).set(coupon.id, until))
  const grant = (paidAt: number) => {
    grantPackage(account, sold, paidAt)
    hold(Number.POSITIVE_INFINITY)
    if (signsRenewal) purchasesOf(account).renewedId = sold.id
  }
  return { price: Math.max(1, price), grant, hold }
}

type Order = Sale & {
  account: Account
  title: string
  expiresAt: number
  state: 'NOTPAY' | 'SUCCESS' | 'CLOSED'
  /** The buyer's first query after the payment still finds the order unpaid. */
  isNews?: boolean
}

/** By order number, which nobody can guess: whoever knows it may pay. */
const orders = new Map<unknown, Order>()

/** Checks goods, coupon and amount. Returns the order's number. */
export function placeOrder(call: Call, request: Request) {
  const account = accountOf(call)
  const sale = request.isCourse ? courseSale(account, request) : membershipSale(account, request, call.now)
  if (request.total !== sale.price) refuse(400, 4000063, '订单金额不正确')
  const { expiresAt = Number.POSITIVE_INFINITY } = request
  if (!(expiresAt > call.now)) refuse(400, 4000064, '订单的有效期不正确')
  if (request.expiresAt) sale.hold?.(expiresAt + COUPON_REFUND)

  const number = randomUUID().replaceAll('-', '')
  orders.set(number, { ...sale, account, title: String(request.title), expiresAt, state: 'NOTPAY' })
  return number
}

export function orderOf(number: unknown, now: number) {
  const order = orders.get(number) ?? refuse(404, 4040003, '没有这个订单')
  if (order.state === 'NOTPAY' && now >= order.expiresAt) order.state = 'CLOSED'
  return order
}

/** What the pay service reports. Only an open order changes, so its goods are granted once. */
export function settleOrder(number: unknown, state: 'SUCCESS' | 'CLOSED', now: number) {
  const order = orderOf(number, now)
  if (order.state !== 'NOTPAY') return order
  order.state = state
  order.isNews = true
  if (state === 'SUCCESS') order.grant(now)
  return order
}

/** What the buyer's query of an order is told. */
export function stateFor(account: Account | undefined, number: unknown, now: number) {
  const order = orderOf(number, now)
  if (order.account !== account) refuse(404, 4040003, '没有这个订单')
  const state = order.isNews ? 'NOTPAY' : order.state
  order.isNews = false
  return state
}
