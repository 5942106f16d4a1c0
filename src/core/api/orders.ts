import { get, post } from './endpoint'

/** `merchant_goods_id` is "vip_buy_" and a package id, or "class_buy_" and a class id. The price is in fen. */
type WechatGoods = { merchant_goods_id: string; goods_name: string; quantity: number; unit_price: number }

export type WechatOrder = {
  description: string
  /** In fen. */
  amount: { total: number }
  detail: { invoice_id: string; goods_detail: (WechatGoods & { wechatpay_goods_id: string })[] }
  /** QR orders only. */
  time_expire?: string
}

/** An order that a WeChat friend pays. */
export type FriendOrder = { total: number; description: string; goods_detail: WechatGoods[] }

/** Amounts are in yuan, as text. */
export type AlipayOrder = {
  total_amount: string
  subject: string
  product_code: 'QUICK_MSECURITY_PAY' | 'CYCLE_PAY_AUTH'
  goods_detail: { goods_id: string; goods_name: string; quantity: string; price: string }[]
  agreement_sign_params?: {
    personal_product_code: string
    sign_scene: string
    access_params: { channel: string }
    period_rule_params: { period_type: string; period: string; execute_time: string; single_amount: string }
  }
}

/** Encrypted with the client key: the JSON text of `payment_params` and `out_trade_no`. */
type Preorder = { encrypted_data: string; iv: string }
/** `code_url` is the QR code as a Base64 PNG. */
export type QrPreorder = { code_url: string; out_trade_no: string }
type SignedOrder = { sign_pay_params: string; out_trade_no: string }

type OrderQuery = { out_trade_no: string }
/** "NOTPAY", "SUCCESS", "CLOSED", or a state that the app doesn't know. */
type OrderState = { trade_state?: string }

/** Screens use `wxPayApi` of the payments, which adds the account check. */
export const wechatOrderApi = {
  preorder: post('wx_pay/preorder')<Preorder, WechatOrder>,
  pyPreorder: post('wx_pay/py_preorder')<Preorder, WechatOrder>,
  nativePreorder: post('wx_pay/native_preorder')<QrPreorder, WechatOrder>,
  nativePyPreorder: post('wx_pay/py_native_preorder')<QrPreorder, WechatOrder>,
  getOrder: get('wx_pay/order')<OrderState, OrderQuery>,
  getWxShareOrder: post('wx_pay/share_order')<Record<string, unknown>, FriendOrder>,
}

export const alipayApi = {
  sign: post('alipay/pay/sign')<SignedOrder, AlipayOrder>,
  pySign: post('alipay/py_pay/sign')<SignedOrder, AlipayOrder>,
  getOrder: get('alipay/order')<OrderState, OrderQuery>,
}
