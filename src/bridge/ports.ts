import { lateBound } from '@/core/ports/lateBound'

export type PayResult = { code: number; msg?: string }

/** What pages ask for and the payments bring. Until they are there, a payment fails. */
export const startWechatPay = lateBound<(order: unknown, onOrder: undefined, ptype: unknown) => Promise<PayResult>>()
export const startAlipay = lateBound<(order: unknown, ptype: unknown) => Promise<PayResult>>()
export const startApplePay = lateBound<(productId: unknown) => Promise<PayResult>>()
export const loadAppIapInfos = lateBound<(productIds: unknown, packages: unknown) => Promise<unknown[]>>()
export const updateInfoAfterPay = lateBound<() => void>()
