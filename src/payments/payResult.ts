import { ToastCustom } from '@/core/ports/toast'

/** `code` 1: paid. A resolved -2: the user cancelled. */
export type PayResult = { code: number; msg: string }

export const PAID: PayResult = { code: 1, msg: '支付成功' }
export const CANCELLED: PayResult = { code: -2, msg: '您已取消支付' }
/** The user may have paid, and the server hasn't said so yet. */
export const CHECKING: PayResult = { code: -1, msg: '正在查询支付结果，请稍后' }
/** Another payment is under way. */
export const BUSY: PayResult = { ...CHECKING }
/** The account has become a member since the page opened. Nothing was sold. */
export const MEMBER: PayResult = { code: -1, msg: '您的账号已经是会员，续费请再次支付' }
/** Nothing was sold, because the server didn't say whether the account is a member, or said it long ago. */
export const UNCONFIRMED: PayResult = { code: -1, msg: '暂未确认会员信息，没有扣款，请重试' }
/** The same is paid, and the server may still have to grant it. Nothing was sold. */
export const GRANTING: PayResult = { code: -1, msg: '已经支付成功，开通需要几分钟，请稍后' }
/** That is so for another membership than the chosen one. */
export const OTHER_GRANTING: PayResult = { ...GRANTING }
/** The App Store has been paid, and the server hasn't verified its receipt. */
export const UNVERIFIED: PayResult = { code: -1, msg: '数据校验失败，请联系客服处理' }
/** Before it came to a payment, its page was left or the account changed. */
export const LEFT: PayResult = { code: -1, msg: '支付遇到问题' }

/** The `ptype` of a course order. Every other value, the text "1" too, means a membership order. */
export const COURSE_ORDER = 1

/** The `msg` of a pay function's result or rejection. A plain text has none. */
export const reasonOf = (outcome: unknown) =>
  typeof outcome === 'object' && outcome !== null && 'msg' in outcome ? outcome.msg : undefined

/** Not by the code, which a rejection for an unknown problem shares. */
export const isCancelled = (outcome: unknown) => reasonOf(outcome) === CANCELLED.msg

/** Of these the user has been told, or the page that asked has closed. */
const told = new Set<unknown>([CANCELLED, CHECKING, LEFT])
export const needsNoToast = (failure: unknown) => told.has(failure)

/** Tells the user why nothing is sold. */
export function refuse(reason: PayResult): never {
  told.add(reason)
  ToastCustom(reason.msg, 3000)
  throw reason
}

/** Tells the user of a failure, unless that needs no toast. */
export function toastFailure(failure: unknown, text: string, duration = 2000) {
  if (!needsNoToast(failure)) ToastCustom(text, duration)
}
