import type { Coupon, VipPackage } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import { toBase64 } from '@/core/session/crypto'
import { BUILD_ENV, settings } from '@/core/settings'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { friendOrderOf, type Goods, membershipGoodsId, ORDER_LIFE } from '@/payments/orders'
import { priceAfter } from '../coupons'

/** In the order of their rows. `event` is the name in analytics. */
export const payMethods = {
  qrCodePay: { icon: 'parent', text: '家长代付', event: '微信扫码支付' },
  alipay: { icon: 'alipay', text: '支付宝支付', event: '支付宝' },
  wechat: { icon: 'wechat', text: '微信支付', event: '微信' },
  payByOther: { icon: 'friend', text: '请微信好友代付', event: '好友代付' },
} as const

export type PayMethod = keyof typeof payMethods

export const ALIPAY_ONLY_PACKAGE = 201

/** An offer that is over. The server may still list them. */
const OLD_PACKAGES = [211, 311, 411]

/** 3.4.10 gives 300040010. Unlike in `isOlder`, 3.5 comes before 3.4.10, because it has fewer parts. */
const versionNumber = (version: string) =>
  Number.parseInt(
    version
      .split('.')
      .map((part) => Number.parseInt(part, 10))
      .map((part) => (Number.isNaN(part) ? 'NaN' : String(part).padStart(4, '0')))
      .join(''),
    10,
  )

type Buyer = {
  isIos: boolean
  appVersion: string
  /** The package that Alipay renews. */
  renewedId?: number
}

/** The packages that this user may buy on this device, in the order of their cards. */
export function offeredPackages(list: VipPackage[] | undefined, { isIos, appVersion, renewedId }: Buyer) {
  const packages = listOf(list)
    // On iOS the price will be replaced by the App Store's.
    .filter(({ id, price }) => Number.isFinite(id) && (isIos || numberOf(price, -1) >= 0))
    .map((one) => ({ ...one, name: textOf(one.name), price: numberOf(one.price) }))
    .sort((a, b) => numberOf(b.weight) - numberOf(a.weight))
    .filter(({ app_version }) => versionNumber(appVersion) >= versionNumber(textOf(app_version) || '0'))
    .filter(({ id }) => (!renewedId || id !== renewedId) && !OLD_PACKAGES.includes(id))
  return isIos ? packages.sort((a, b) => numberOf(b.ios_weight) - numberOf(a.ios_weight)) : packages
}

/** The chosen package; when that is gone, the preselected one, or else the first. */
export const selectedPackage = (packages: VipPackage[], chosenId?: number, pid?: number) =>
  packages.find(({ id }) => id === chosenId) ?? packages.find(({ id }) => id === pid) ?? packages.at(0)

/** The server reads the coupon from the end of the title. */
export const goodsOf = (sold: VipPackage, coupon?: Coupon): Goods => ({
  id: membershipGoodsId(sold.id),
  name: sold.name,
  title: (sold.order_title || sold.name) + (coupon ? `-${coupon.c_id}-${coupon.id}` : ''),
  price: priceAfter(sold.price, coupon),
  listPrice: Math.trunc(sold.price),
  renewalPrice: sold.alipay_sign_price,
})

/** Percent-encoding leaves only ASCII. */
const encoded = (record: object) =>
  toBase64(Uint8Array.from(encodeURIComponent(JSON.stringify(record)), (letter) => letter.charCodeAt(0)))

/** The address that a friend opens in WeChat: its consent page, and behind that our page for the order. */
export function friendLinkOf(order: object, wx_nickname: string, goods: Goods, now: number) {
  const { goods_detail, ...amount } = friendOrderOf(goods)
  const dljson = encoded({ ...order, wx_nickname })
  const goodjson = encoded({ ...amount, ...goods_detail[0], overTime: now + ORDER_LIFE })
  // The page reads the Base64 texts unescaped.
  const page = `${webFrontBaseURLList[BUILD_ENV]}payByOther?dljson=${dljson}&goodjson=${goodjson}`
  const query = `appid=${settings.officialAccountId}&redirect_uri=${encodeURIComponent(page)}&response_type=code&scope=snsapi_userinfo&state=STATE`
  return `${settings.weChatAuthorizeOrigin}/connect/oauth2/authorize?${query}#wechat_redirect`
}
