import type { WeChat } from '../weChat'
import { notifyServer, type PayEnding } from './cashier'

const LOGIN = { authorised: 0, cancelled: -2, failed: -1 }
const PAY = { paid: 0, closed: 0, unconfirmed: 0, cancelled: -2, failed: -1, unheard: -1, unanswered: -1 }

/** State of the fake WeChat, for tests and the console to set and read. */
export const newWeChat = () => ({
  isInstalled: true,
  isSupported: true,
  /** The authorisation code that a login returns. It identifies the WeChat account. */
  code: 'weixin-fox',
  /** The outcomes of the next login and payment. Each resets to success afterwards. */
  nextLogin: 'authorised' as keyof typeof LOGIN | 'unanswered',
  nextPay: 'paid' as PayEnding,
  /** The app's calls to the SDK, with their arguments. */
  calls: [] as [name: string, ...given: unknown[]][],
})

/** A fake of the WeChat SDK, driven by the given state. */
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
