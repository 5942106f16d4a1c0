import { AGREE_FIRST } from '../toastLogin'

/** What a field keeps of a text that was typed or pasted: "138 0000-0000" is a phone number too. */
export const digits = (text: string, count: number) => text.replace(/\D/g, '').slice(0, count)

const isPhone = (text: string) => /^\d{11}$/.test(text)

/** Why no code can be sent yet. */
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

/** What is not said in Chinese was not written for users. */
export const shownMessage = (message: string) => (/^[\u4E00-\u9FFF]/.test(message) ? message : '未知错误,请重启重试')
