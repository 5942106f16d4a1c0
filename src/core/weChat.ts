import { onAppState } from '@/platform/appState'
import { WechatSdk } from '@/platform/weChat'
import { ToastCustom } from './ports/toast'
import { BUILD_ENV, settings } from './settings'
import { setIsInstall, setIsWXAppSupportApi, store } from './store'
import { textOf } from './utils/safe'

/** Checks for WeChat and stores the result. Returns a message for the user if it is missing or too old. */
export async function findWeChat(): Promise<string | undefined> {
  const [isInstalled, support] = await Promise.all([WechatSdk.isWXAppInstalled(), WechatSdk.isWXAppSupportApi()])
  const isSupported = !!support && support !== -1
  store.dispatch(setIsWXAppSupportApi(isSupported))
  store.dispatch(setIsInstall(isInstalled))
  if (!isInstalled) return '未检测到微信客户端,如有疑问请联系客服'
  if (!isSupported) return '您当前的微信版本暂不支持此功能'
}

/** When WeChat is missing or too old, toasts the reason and rejects with it. */
async function needWeChat() {
  const reason = await findWeChat()
  if (!reason) return
  ToastCustom(reason, 2000)
  throw reason
}

const STATE_SUFFIX = 'kelmor'
const LATEST_ANSWER = 1000

/** Awaits WeChat's response. Undefined on failure, or if the user just switches back, which WeChat never reports. */
function answerTo<Answer>(request: Promise<Answer>) {
  return new Promise<Answer | undefined>((done) => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const finish = (answer?: Answer) => {
      clearTimeout(timer)
      stop()
      done(answer)
    }
    const stop = onAppState((state) => {
      clearTimeout(timer)
      if (state === 'active') timer = setTimeout(finish, LATEST_ANSWER)
    })
    request.then(finish, () => finish())
  })
}

type Authorisation = {
  /** One-time authorisation code, for a login or for binding the account. */
  code?: string
  /** Message for the user when there is no code. Also absent if WeChat didn't respond. */
  refusal?: string
}

/** Asks the user to authorise the app in WeChat. Never rejects, and resolves even if WeChat doesn't respond. */
export async function authoriseByWeChat(): Promise<Authorisation> {
  const state = `${Date.now()}${STATE_SUFFIX}`
  const answer = await answerTo(WechatSdk.sendLoginRequest({ state }))
  if (!answer) return {}
  if (answer.errCode === -2) return { refusal: '您已取消认证！' }
  if (answer.errCode !== 0) return { refusal: '认证失败，请稍后再试吧～' }
  return answer.state === state ? { code: answer.code } : { refusal: '微信授权失败' }
}

/** The customer service's pages in our mini program; the second one is for courses. */
export const SERVICE_PATH = 'pages/customerService/customerService'
export const COURSE_SERVICE_PATH = 'pages/customerServicePy/customerServicePy'

/** The mini program doesn't decode its query, so only the characters that would end the field are escaped. */
const fieldText = (text: string) => text.replace(/[&#]/g, encodeURIComponent)

/** Opens our customer-service mini program at `path`, with the user's id and name appended unless `raw`. */
export async function goWXMiniProgram(path: string, raw = false) {
  await needWeChat()
  const { user_id, user_nickname } = store.getState().user.userInfo
  const who = `zornelapp_userid=${textOf(user_id)}&is_app=1&user_name=${fieldText(textOf(user_nickname))}`
  WechatSdk.openMiniProgram({
    userName: settings.serviceMiniProgramId,
    path: raw ? path : `${path}${path.includes('?') ? '&' : '?'}${who}`,
    miniProgramType: BUILD_ENV === 'test' ? 2 : 0,
  }).catch(() => {})
}

export async function shareTextToWechat(text: { title: string; content: string }) {
  await needWeChat()
  WechatSdk.shareTextToWx(text).catch(() => {})
}

type SharedLink = {
  title: string
  description: string
  webUrl: string
  /** The name of a picture bundled with the app host. */
  thumbImage?: string
  /** 1 shares to Moments, anything else to a chat. */
  sence?: number
}

export async function shareUrlToWechat({ sence, thumbImage, ...link }: SharedLink) {
  await needWeChat()
  const share = sence === 1 ? WechatSdk.shareUrlToWxTimeline : WechatSdk.shareUrlToWx
  share({ ...link, thumbImage: thumbImage || 'rnwechat_send_img' }).catch(() => {})
}

/** `sImage` is the path of a local file, with "file://" in front on iOS. */
export function shareImageToWechat(image: { sImage: string }) {
  WechatSdk.shareImageToWx(image).catch(() => {})
}
