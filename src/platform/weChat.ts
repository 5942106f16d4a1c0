import { hostModule } from './hostModule'
import { os } from './os'

type Link = { title: string; description: string; webUrl: string; thumbImage: string }

export type WeChat = {
  registerApp: (appId: string, universalLink?: string) => Promise<unknown>
  isWXAppInstalled: () => Promise<boolean>
  isWXAppSupportApi: () => Promise<boolean | number>
  openWXApp: () => Promise<unknown>
  sendLoginRequest: (request: { state: string }) => Promise<{ errCode: number; state: string; code: string }>
  sendPayRequest: (payment: object) => Promise<number>
  openMiniProgram: (page: { userName: string; path: string; miniProgramType: number }) => Promise<unknown>
  _shareTextToWx: (text: { title: string; content: string }) => Promise<unknown>
  _shareUrlToWx: (link: Link) => Promise<unknown>
  _shareUrlToWxTimeline: (link: Link) => Promise<unknown>
  _shareImageToWx: (image: { sImage: string }) => Promise<unknown>
}

const sdk = () => hostModule<WeChat>('WeChat')

/** Forwards a call to the SDK. Rejects if the host lacks the SDK or the operation. */
const forward =
  <Name extends keyof WeChat>(name: Name) =>
  async (...given: Parameters<WeChat[Name]>) => {
    const operation = sdk()?.[name] as ((...given: Parameters<WeChat[Name]>) => ReturnType<WeChat[Name]>) | undefined
    if (!operation) throw new Error(`WeChat has no ${name} here`)
    return operation(...given)
  }

const registerApp = forward('registerApp')

/** The WeChat SDK. On a host without it, WeChat counts as not installed. */
export const WechatSdk = {
  registerApp: (appId: string, universalLink = '') =>
    os === 'ios' ? registerApp(appId, universalLink) : registerApp(appId),
  isWXAppInstalled: async () => (await sdk()?.isWXAppInstalled?.()) ?? false,
  /** Supported when truthy and not -1. */
  isWXAppSupportApi: async () => (await sdk()?.isWXAppSupportApi?.()) ?? false,
  openWXApp: forward('openWXApp'),
  /** `errCode` 0: authorised, `code` is what the login takes; -2: the user cancelled. */
  sendLoginRequest: forward('sendLoginRequest'),
  /** 0: paid; -2: the user cancelled; anything else is a failure. */
  sendPayRequest: forward('sendPayRequest'),
  openMiniProgram: forward('openMiniProgram'),
  shareTextToWx: forward('_shareTextToWx'),
  shareUrlToWx: forward('_shareUrlToWx'),
  shareUrlToWxTimeline: forward('_shareUrlToWxTimeline'),
  shareImageToWx: forward('_shareImageToWx'),
}
