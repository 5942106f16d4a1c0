/** `code` 1: paid. A resolved -2: the user cancelled. */
export type PayResult = { code: number; msg: string }

export const PAID: PayResult = { code: 1, msg: '支付成功' }
export const CANCELLED: PayResult = { code: -2, msg: '您已取消支付' }

/** The `ptype` of a course order. Every other value, the text "1" too, means a membership order. */
export const COURSE_ORDER = 1

/** The `msg` of a pay function's rejection. A plain text has none. */
export const reasonOf = (failure: unknown) =>
  typeof failure === 'object' && failure !== null && 'msg' in failure ? failure.msg : undefined
