/*
 * Places orders through WeChat, Alipay and a friend's share, settles them, and takes Apple
 * receipts. The preorder handlers bring differently shaped request bodies into one `placeOrder`
 * call, then return the order number with what the payer needs. A payment is reported to
 * `/ask/pay`, which settles the order that the order endpoints read. Apple receipts skip orders
 * and grant the package at once.
 */
import { createCipheriv, randomBytes } from 'node:crypto'
import type { AlipayOrder, FriendOrder, WechatOrder } from '../../src/core/api'
import { accountOf, accountState } from '../accountState'
import { memberships } from '../content/memberships'
import { type Call, type Family, refuse } from '../family'
import { grantPackage, ORDER_LIFE, placeOrder, settleOrder, stateFor } from '../orders'
import { qrCodeOf } from '../qrCode'

/** Where the stand-ins of WeChat and Alipay, and the pages of parent and friend, report a payment. */
const notifyAddress = ({ origin }: Call, number: string) => `${origin}/ask/pay?order=${number}`

function placeWechatOrder(call: Call, isCourse: boolean, expiresAt?: number) {
  // Fields may be absent, so the optional chains hand undefined on to `placeOrder` instead of
  // throwing here.
  const { description, amount, detail }: Partial<WechatOrder> = call.body
  const goodsId = detail?.goods_detail?.[0]?.merchant_goods_id
  return placeOrder(call, { isCourse, goodsId, title: description, total: amount?.total, expiresAt })
}

const appPreorder = (isCourse: boolean) => (call: Call) => {
  const out_trade_no = placeWechatOrder(call, isCourse)
  const payment_params = { prepayId: `wx${out_trade_no}`, notifyUrl: notifyAddress(call, out_trade_no) }
  // Eight bytes in hex make 16 characters, and those characters themselves are the 16-byte IV that
  // CBC needs. The receiver must use the text as it is, not decode the hex.
  const iv = randomBytes(8).toString('hex')
  // AES-128 takes a key of exactly 16 bytes; `createCipheriv` throws for a `clientKey` of another
  // length.
  const cipher = createCipheriv('aes-128-cbc', call.clientKey ?? '', iv)
  const text = JSON.stringify({ payment_params, out_trade_no })
  // The cipher holds back bytes that don't fill a base64 group until `final`, so the two strings
  // join into one valid text.
  return { encrypted_data: cipher.update(text, 'utf8', 'base64') + cipher.final('base64'), iv }
}

const qrPreorder = (isCourse: boolean) => (call: Call) => {
  const out_trade_no = placeWechatOrder(call, isCourse, Date.parse(String(call.body.time_expire)))
  const address = `${call.origin}/scanToPay?order=${out_trade_no}`
  // The optional hook receives the plain address, because the response carries only what
  // `qrCodeOf` makes of it.
  call.onQrOrder?.(address)
  return { code_url: qrCodeOf(address), out_trade_no }
}

const signAlipayOrder = (isCourse: boolean) => (call: Call) => {
  const { subject = '', total_amount, goods_detail, agreement_sign_params }: Partial<AlipayOrder> = call.body
  // Alipay states amounts in yuan, while `total` counts hundredths. Rounding is needed because
  // 19.9 * 100 gives 1989.9999999999998, which must become 1990. The mere presence of
  // `agreement_sign_params` marks an order that signs a renewal.
  const out_trade_no = placeOrder(call, {
    isCourse,
    goodsId: goods_detail?.[0]?.goods_id,
    title: subject,
    total: Math.round(Number(total_amount) * 100),
    signsRenewal: agreement_sign_params !== undefined,
  })
  // Cuts the ISO text to seconds, so 2024-05-01T08:09:10.000Z becomes 2024-05-01 08:09:10, still
  // in UTC.
  const timestamp = new Date(call.now).toISOString().slice(0, 19).replace('T', ' ')
  const fields = { subject, out_trade_no, timestamp, notify_url: notifyAddress(call, out_trade_no) }
  return { sign_pay_params: String(new URLSearchParams(fields)), out_trade_no }
}

const orderState = ({ account, query, now }: Call) => ({ trade_state: stateFor(account, query.out_trade_no, now) })

/**
 * Apple transaction ids that have already led to a grant, kept per account.
 */
const verifiedTransactionsOf = accountState(() => new Set<unknown>())

export const paymentFamily: Family = {
  'POST wx_pay/preorder': appPreorder(false),
  'POST wx_pay/py_preorder': appPreorder(true),
  'POST wx_pay/native_preorder': qrPreorder(false),
  'POST wx_pay/py_native_preorder': qrPreorder(true),
  'POST wx_pay/share_order': (call) => {
    // Here `total` is a plain number, not nested in `amount`, and the goods list sits at the top
    // level, so `placeWechatOrder` doesn't fit.
    const { description: title, total, goods_detail }: Partial<FriendOrder> = call.body
    const goodsId = goods_detail?.[0]?.merchant_goods_id
    return {
      out_trade_no: placeOrder(call, { isCourse: false, goodsId, title, total, expiresAt: call.now + ORDER_LIFE }),
    }
  },
  'GET wx_pay/order': orderState,

  'POST alipay/pay/sign': signAlipayOrder(false),
  'POST alipay/py_pay/sign': signAlipayOrder(true),
  'GET alipay/order': orderState,

  'POST /ask/pay': ({ query, body, now }) => {
    // A truthy `isClosed` closes the order; a report without it counts as paid.
    const { state, title, price } = settleOrder(query.order, body.isClosed ? 'CLOSED' : 'SUCCESS', now)
    return { state, title, price }
  },

  'POST apple_pay/verify_receipt': (call) => {
    const account = accountOf(call)
    const { receipt_data, transaction_identifier } = call.body
    // Memberships without an `apple_identifier` must be skipped, or the text "receipt-undefined"
    // would match one of them.
    const sold = memberships.find((one) => one.apple_identifier && `receipt-${one.apple_identifier}` === receipt_data)
    if (!sold || !transaction_identifier) refuse(400, 4000053, '购买凭证无效')
    // A receipt sent again for the same transaction succeeds without a second grant.
    if (verifiedTransactionsOf(account).has(transaction_identifier)) return
    verifiedTransactionsOf(account).add(transaction_identifier)
    grantPackage(account, sold, call.now)
  },
}
