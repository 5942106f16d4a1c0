import { get } from './endpoint'

/** A membership package of the pay page. Prices are in fen, except `alipay_sign_price`. */
export type VipPackage = {
  id: number
  name: string
  order_title?: string
  desc?: string
  price: number
  text1?: string
  text2?: string
  bottom_text?: string
  weight?: number
  ios_weight?: number
  /** The lowest app version that may show the package. */
  app_version?: string
  apple_identifier?: string
  apple_price?: number
  /** In yuan: the amount of each automatic renewal. Only Alipay can pay a package that has one. */
  alipay_sign_price?: number
  /** Start and end of the band's gradient, border when selected, border otherwise. */
  colors?: string[]
}

export type Coupon = {
  id: number
  c_id: number
  cid: number | string
  name: string
  rule: string
  /** Local date and time, with a "T" between them. */
  end_time: string
  /** Ids of the packages that it applies to. */
  vip_type: string[]
  /** Discount in yuan. */
  coupons_type1: number
  /** The share to pay, in tenths. */
  coupons_type2: number
}

export type VipBanner = { img: string; type: string; to: string }

export type VipCenterConfig = {
  top_icons?: { icon: string; text: string }[]
  banner_top?: VipBanner[]
  rights_images?: { desc?: string[]; lessons?: string[]; contents?: string[] }
}

export const membershipApi = {
  /** `status` is 1 while the user may take the new-user offer. */
  getNewUserStatus: get('activities/penny_status')<{ status: number }>,
  getPackages: get('rights_center/purchase_list')<
    { purchase_list?: VipPackage[] },
    { platform: string; app_version: string }
  >,
  getVipCenter: get('rights_center/vip_center')<VipCenterConfig>,
  /** `vip_level` is the package that Alipay renews for the user. */
  getRenewal: get('vip/alipay/sign/id')<{ vip_level?: number }>,
}

export const couponApi = {
  getCouponList: get('coupons/coupons_infos')<{ coupons_infos: Coupon[] }>,
}
