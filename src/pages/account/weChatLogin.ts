/*
 * Runs the WeChat login as a chain in which each step can end it early: the agreement, the check
 * for WeChat, the authorisation and the server login.
 */
import { track } from '@/analytics/events'
import { weixinLogin } from '@/core/session/logins'
import { authoriseByWeChat, findWeChat } from '@/core/weChat'
import { loginFailed } from './loginFailure'
import { type Login, LoginSuccessFlow } from './loginSuccess'
import { AGREE_FIRST, ToastLogin } from './toastLogin'

/** The whole WeChat login flow, from pressing the icon to leaving the login screen. */
export async function weChatLogin(isAgreed: boolean, login: Omit<Login, 'method'>) {
  const { page, source } = login
  track(`点击_${page}_微信登录`, { 来源: source })
  if (!isAgreed) return ToastLogin(AGREE_FIRST)
  // A failed check becomes a text too, so it stops the login like any other obstacle.
  const obstacle = await findWeChat().catch(() => '认证失败，请稍后再试吧～')
  if (obstacle) return ToastLogin(obstacle)

  const { code, refusal } = await authoriseByWeChat()
  if (refusal) ToastLogin(refusal)
  if (!code) return
  // After a failure the handler returns nothing, so `result` is undefined and the success flow is
  // skipped.
  const result = await weixinLogin(code).catch((failure) => {
    const event = `状态_${page}_微信登录失败`
    ToastLogin(`授权失败：${loginFailed(failure, { title: '微信登录失败', event, source })}`)
  })
  if (result) await LoginSuccessFlow(result, { ...login, method: 'weChat' })
}
