import { AGREE_FIRST } from '../toastLogin'

/** Keeps the first `count` digits, so that a pasted "138 0000-0000" is accepted. */
export const digits = (text: string, count: number) => text.replace(/\D/g, '').slice(0, count)

const isPhone = (text: string) => /^\d{11}$/.test(text)

/** The validation error that blocks sending a code, if any. */
export function codeProblem(phone: string, isAgreed: boolean) {
  if (!phone) return '请输入手机号'
  if (!isPhone(phone)) return '手机号格式不正确'
  if (!isAgreed) return AGREE_FIRST
}

export function loginProblem(phone: string, code: string) {
  if (!phone || !code) return '手机号或验证码不能为空'
  if (!isPhone(phone)) return '手机号格式不正确'
  if (!/^\d{6}$/.test(code)) return '验证码是六位数字哦'
}

/** Messages that aren't in Chinese are technical, so users get a generic one instead. */
export const shownMessage = (message: string) => (/^[\u4E00-\u9FFF]/.test(message) ? message : '未知错误,请重启重试')
