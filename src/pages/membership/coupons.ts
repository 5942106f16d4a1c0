import { type Coupon, couponApi } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

export const loadCoupons = async () =>
  listOf((await couponApi.getCouponList()).coupons_infos).map(
    (coupon): Coupon => ({
      ...coupon,
      end_time: textOf(coupon.end_time),
      vip_type: listOf(coupon.vip_type),
      coupons_type1: numberOf(coupon.coupons_type1),
      coupons_type2: numberOf(coupon.coupons_type2),
    }),
  )

/** A date and time without a zone are read as local. */
export const expiryOf = ({ end_time }: Coupon) => Date.parse(end_time.replace(' ', 'T'))

export const usableCoupons = (coupons: Coupon[], packageId: number | undefined, now: number) =>
  coupons.filter((coupon) => coupon.vip_type.includes(String(packageId)) && expiryOf(coupon) > now)

/** In whole fen. A coupon never takes the price below 1 fen. */
export function priceAfter(price: number, coupon?: Coupon) {
  const { coupons_type1: yuanOff = 0, coupons_type2: tenths = 0 } = coupon ?? {}
  if (yuanOff <= 0 && tenths <= 0) return Math.floor(price)
  const reduced = yuanOff > 0 ? price - 100 * Math.trunc(yuanOff) : (price * Math.trunc(tenths)) / 10
  return Math.max(1, Math.floor(reduced))
}

/** When the coupon of an order that nobody pays comes back: of a QR code, and of a friend's link. */
export const QR_REFUND = '优惠券将于二维码失效十分钟内退还'
export const FRIEND_REFUND = '30分钟后未代付优惠券将退还'
