import type { WeChat } from '../weChat'
import { notifyServer, type PayEnding } from './cashier'

const LOGIN = { authorised: 0, cancelled: -2, failed: -1 }
const PAY = { paid: 0, closed: 0, cancelled: -2, failed: -1, unanswered: -1 }

/** What a person or a test sets and reads. */
export const newWeChat = () => ({
  isInstalled: true,
  isSupported: true,
  /** Stands for the WeChat account that logs in. */
  code: 'weixin-fox',
  /** How the next login or payment ends; the one after it goes well again. */
  nextLogin: 'authorised' as keyof typeof LOGIN | 'unanswered',
  nextPay: 'paid' as PayEnding,
  /** Each call that the app made, by name, with what it handed over. */
  calls: [] as [name: string, ...given: unknown[]][],
})

/** The WeChat SDK of the app host, played from that state. */
export function playWeChat(weChat: ReturnType<typeof newWeChat>): WeChat {
  const taken =
    (name: string) =>
    async (...given: unknown[]) => {
      weChat.calls.push([name, ...given])
    }
  return {
    registerApp: taken('registerApp'),
    isWXAppInstalled: async () => weChat.isInstalled,
    isWXAppSupportApi: async () => weChat.isSupported,
    openWXApp: taken('openWXApp'),
    async sendLoginRequest(request) {
      weChat.calls.push(['sendLoginRequest', request])
      const ending = weChat.nextLogin
      weChat.nextLogin = 'authorised'
      if (ending === 'unanswered') return new Promise(() => {})
      const errCode = LOGIN[ending]
      return { errCode, state: request.state, code: errCode === 0 ? weChat.code : '' }
    },
    async sendPayRequest(payment) {
      weChat.calls.push(['sendPayRequest', payment])
      const ending = weChat.nextPay
      weChat.nextPay = 'paid'
      await notifyServer('notifyUrl' in payment && payment.notifyUrl, ending)
      return PAY[ending]
    },
    openMiniProgram: taken('openMiniProgram'),
    _shareTextToWx: taken('_shareTextToWx'),
    _shareUrlToWx: taken('_shareUrlToWx'),
    _shareUrlToWxTimeline: taken('_shareUrlToWxTimeline'),
    _shareImageToWx: taken('_shareImageToWx'),
  }
}
