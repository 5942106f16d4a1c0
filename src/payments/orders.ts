import type { AlipayOrder, FriendOrder, WechatOrder } from '@/core/api'
import { dateTimeOf } from '@/core/session/serverDay'
import { MINUTE } from '@/core/utils/time'

/** What an order is for. Prices are whole numbers of fen. */
export type Goods = {
  /** `membershipGoodsId` or `courseGoodsId`. */
  id: string
  name: string
  /** The order's title, as the payer sees it. */
  title: string
  price: number
  /** The price before a coupon, where there is one. */
  listPrice?: number
  /** In yuan. With it, an Alipay order also signs the auto-renewal agreement. */
  renewalPrice?: number | string
}

/** QR orders and friends' links can be paid for so many ms. */
export const ORDER_LIFE = 30 * MINUTE

export const membershipGoodsId = (packageId: number) => `vip_buy_${packageId}`
const COURSE = 'class_buy_'
export const courseGoodsId = (classId: number) => COURSE + classId

/** What is no course counts as a membership, so a new kind of goods must be told apart here. */
export const isMembership = (goodsId: string) => !goodsId.startsWith(COURSE)

/** Whether paying for both would charge twice: for one course, or for two memberships, whatever their packages. */
export const isSameSale = (one: string, other: string) => one === other || (isMembership(one) && isMembership(other))

/** 1990 fen are 19.9 yuan. */
export const yuanOf = (fen: number) => Math.trunc(fen) / 100

/** Local date and time without a zone: 2026-03-05T09:07:00. */
export const formatDateTime = (date: Date) =>
  new Date(date.getTime() - date.getTimezoneOffset() * MINUTE).toISOString().slice(0, 19)

/** The same day of the next month, or that month's last day where it is shorter: 2026-2-28. */
export function firstDebitDate(today: Date) {
  const lastDay = new Date(today.getFullYear(), today.getMonth() + 2, 0)
  return [lastDay.getFullYear(), lastDay.getMonth() + 1, Math.min(today.getDate(), lastDay.getDate())].join('-')
}

const goodsLine = ({ id, name, price, listPrice = price }: Goods) => ({
  merchant_goods_id: id,
  goods_name: name,
  quantity: 1,
  unit_price: listPrice,
})

/** The two ids are fixed texts that the server expects. */
export const wechatOrderOf = (
  goods: Goods,
  { invoice_id = 'wx123', wechatpay_goods_id = '1234' } = {},
): WechatOrder => ({
  description: goods.title,
  amount: { total: goods.price },
  detail: { invoice_id, goods_detail: [{ ...goodsLine(goods), wechatpay_goods_id }] },
})

export const qrOrderOf = (goods: Goods, expiresAt: number): WechatOrder => ({
  ...wechatOrderOf(goods),
  time_expire: `${dateTimeOf(expiresAt)}+08:00`,
})

export const friendOrderOf = (goods: Goods): FriendOrder => ({
  total: goods.price,
  description: goods.title,
  goods_detail: [goodsLine(goods)],
})

export function alipayOrderOf(goods: Goods, today = new Date()): AlipayOrder {
  const { id, name, title, price, listPrice = price, renewalPrice } = goods
  const order = {
    total_amount: String(yuanOf(price)),
    subject: title,
    goods_detail: [{ goods_id: id, goods_name: name, quantity: '1', price: String(yuanOf(listPrice)) }],
  }
  if (!Number(renewalPrice)) return { ...order, product_code: 'QUICK_MSECURITY_PAY' }
  return {
    ...order,
    product_code: 'CYCLE_PAY_AUTH',
    agreement_sign_params: {
      personal_product_code: 'CYCLE_PAY_AUTH_P',
      sign_scene: 'INDUSTRY|EDU',
      access_params: { channel: 'ALIPAYAPP' },
      period_rule_params: {
        period_type: 'DAY',
        period: '30',
        execute_time: firstDebitDate(today),
        single_amount: String(renewalPrice),
      },
    },
  }
}
