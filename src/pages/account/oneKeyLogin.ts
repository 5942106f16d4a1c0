import { withTimeout } from 'es-toolkit/promise/withTimeout'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { sendSentryWithScope } from '@/core/crashReports'
import { navigate, navigationRef, reset } from '@/core/navigation'
import { agreementUrl } from '@/core/navigation/agreements'
import { ToastCustom } from '@/core/ports/toast'
import { detailOf } from '@/core/session/client'
import { goLoginPage } from '@/core/session/goLogin'
import { easyLogin } from '@/core/session/logins'
import { settings } from '@/core/settings'
import { setIsEntryLogined, store } from '@/core/store'
import { colors } from '@/core/style/colors'
import { themeList } from '@/core/style/theme'
import { carrier, onCarrierFailure, onCarrierSuccess } from '@/platform/carrier'
import { lockOrientation } from '@/platform/orientation'
import { os } from '@/platform/os'
import { reasonOf } from './loginFailure'
import { LoginSuccessFlow } from './loginSuccess'

/** What triggered the login, for analytics. */
let source = ''

/**
 * Configures the carrier's login page. Sizes are in device units; images are named resources of the app host.
 *
 * @public
 */
export async function setUIConfig() {
  const { sloganColor, numberColor, statusBarColor, backIcon, pageImgPath } =
    themeList[store.getState().user.themeType].valueOnpass
  await carrier().setUIConfig({
    sloganText: `${await carrier().getOperatorName()}提供认证服务`,
    sloganTextColor: sloganColor,
    sloganTextSize: 13,
    logBtnText: '本机号码一键登录',
    logBtnTextColor: colors.white,
    logBtnTextSize: 18,
    logBtnMarginLeftAndRight: 35,
    switchAccText: '其他登录方式',
    switchAccTextSize: 15,
    switchAccTextColor: '#0EA8FF',
    switchOffsetY: 410,
    privacyBefore: '登录即同意',
    privacyEnd: '并授权获取本机号码',
    appPrivacyOneName: '注册协议',
    appPrivacyOneUrl: agreementUrl(1),
    appPrivacyTwoName: '隐私协议',
    appPrivacyTwoUrl: agreementUrl(3),
    appPrivacyThreeName: '儿童隐私协议',
    appPrivacyThreeUrl: agreementUrl(2),
    vendorPrivacyPrefix: '《',
    vendorPrivacySuffix: '》',
    privacyTextSize: 12,
    privacyOffsetY: 350,
    appPrivacyBaseColor: colors.textHint,
    appPrivacyColor: '#0EA8FF',
    checkboxHidden: false,
    privacyState: false,
    numberColor,
    numberSize: 25,
    numberFieldOffsetY: 220,
    logoImgPath: 'ic_launcher_round',
    logoHidden: false,
    logoWidth: 80,
    logoHeight: 80,
    navHidden: true,
    navColor: '#00000000',
    navText: '',
    navTextColor: colors.text,
    navTextSize: 18,
    navReturnImgPath: os === 'ios' ? 'back' : backIcon,
    navReturnImgWidth: 42,
    navReturnImgHeight: 42,
    webNavColor: colors.white,
    webNavTextColor: colors.text,
    webNavTextSize: 18,
    statusBarColor,
    lightColor: true,
    pageBackgroundPath: pageImgPath,
    alertBarHidden: true,
    alertBarCloseImgWidth: 30,
    alertBarCloseImgHeight: 30,
    dialogHeightDelta: 100,
  })
}

/** The current visit to the carrier's page. Without one, what the SDK reports is too late to open a screen. */
let visit: object | undefined

const TIME_LIMIT = 3000

/** Resolves to whether the carrier's page has opened. If that takes too long, the visit is given up. */
async function openPage(from: string) {
  const thisVisit = {}
  visit = thisVisit
  const open = async () => {
    await setUIConfig()
    if (visit !== thisVisit) return
    source = from
    await carrier().openPage()
    if (!visit) closePage()
  }
  try {
    await withTimeout(open, TIME_LIMIT)
  } catch {
    if (visit === thisVisit) visit = undefined
  }
  return visit === thisVisit
}

/** Opens the carrier's page over the app's login screen, which is the fallback if that fails. */
async function openLogin(from = 'none') {
  const isOpen = await openPage(from)
  // The user may have logged in another way meanwhile.
  if (store.getState().user.isLogin) return isOpen && closePage()
  // Reuse an existing login route so that it keeps its input.
  const shown = navigationRef.current?.getRootState()?.routes.find(({ name }) => name === 'login')
  reset(0, [{ ...shown, name: 'login', params: { source: from } }])
  if (isOpen) track('进入_一键登录页', { 来源: from })
}

function closePage() {
  visit = undefined
  carrier().hideLoading()
  carrier().closePage()
}

/** For a user who is let in by another login. */
export const closeOneKeyLogin = () => {
  if (visit) closePage()
}

async function logIn(token: string) {
  const from = source
  track('点击_一键登录页_一键登录按钮', { 来源: from })
  try {
    const result = await easyLogin(token)
    if (result) LoginSuccessFlow(result, { method: 'carrier', page: '一键登录页', source: from })
    closePage()
  } catch (failure) {
    const detail = detailOf(failure)
    track('状态_一键登录页_一键登录失败', { 来源: from, 失败原因: detail?.msg })
    sensorsTrack('login_fail', { fail_code: detail?.code ?? '' })
    closePage()
    navigate('login', { source: from })
    const error = failure instanceof Error ? failure : new Error(reasonOf(failure))
    sendSentryWithScope(error, (scope) => scope.setExtra('errMsg', failure))
  }
}

const OPENED = '600001'
/** Informational codes that need no handling: page opened, agreement ticked or read, device supported. */
const INFO_CODES = [OPENED, '700003', '700004', '600024']

/** @public */
export const succListener = onCarrierSuccess(({ code, token = '' }) => {
  store.dispatch(setIsEntryLogined(true))
  if (!visit) return code === OPENED ? closePage() : undefined
  if (code === '600000') return logIn(token)
  if (INFO_CODES.includes(code)) return
  closePage()
  navigate('popuplogin', {})
})

const OTHER_WAY = '700001'
const CLOSED = '700000'
const NOT_POSSIBLE = ['600004', '600012']

/** @public */
export const failListener = onCarrierFailure((result) => {
  const { code } = result
  store.dispatch(setIsEntryLogined(code !== OTHER_WAY))
  if (code === OTHER_WAY) {
    track('点击_一键登录页_其他登录方式')
    if (os === 'android') ToastCustom('正在切换登录方式', 800)
    setTimeout(() => carrier().closePage(), 300)
  }
  if (visit && (code === OTHER_WAY || NOT_POSSIBLE.includes(code))) navigate('login', { source })
  if (visit && code === CLOSED) {
    const isFromVideo = source === '视频试看'
    const landscape = os === 'ios' ? 'landscape-right' : 'landscape'
    lockOrientation(isFromVideo ? landscape : 'portrait')
  }
  if (code === OTHER_WAY || code === CLOSED) visit = undefined
  carrier().hideLoading()
  sendSentryWithScope(new Error(`${code}一键登录失败`), (scope) => scope.setExtra('errMsg', result))
})

/** Initialises the SDK, which prefetches the phone number. Call once per launch, after the privacy consent. */
export async function startOneKeyLogin() {
  goLoginPage.is(openLogin)
  let step = 'init'
  try {
    await carrier().init(settings.carrierKeys[os])
    step = 'check'
    await (os === 'android' ? carrier().checkEnvironment(2) : carrier().checkEnvironment())
  } catch (failure) {
    const { code } = failure as { code?: string }
    return sendSentryWithScope(new Error(`一键登录初始化失败--${step}`), (scope) => scope.setExtra('errMsg', code))
  }
  carrier()
    .prefetchNumber()
    .catch(() => {})
}
