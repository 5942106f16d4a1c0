import { DeviceEventEmitter } from 'react-native'
import appIcon from '@/pages/assets/app-icon.webp'
import type { Carrier, CarrierPage } from '../carrier'

/** In the web bundle, an imported picture is an object with a `uri`. */
const icon = appIcon as unknown as { uri: string }

const SUCCESSES = ['600000', '600001', '600024', '700002', '700003', '700004']

/** State of the fake carrier login, for tests and the console to set and read. */
export function newCarrier(isAvailable: boolean) {
  const carrier = {
    /** Whether the login page can open. `?carrier` in the URL turns it on. */
    isAvailable,
    operator: '中国移动',
    /** The phone's own number. */
    number: '13900000001',
    /** The next page opens and reports this code by itself: `'600000'` logs in. */
    next: undefined as string | undefined,
    /** Emits a result code to the app, as the login page would. */
    report(code: string) {
      const event = SUCCESSES.includes(code) ? 'onCarrierTokenSuccess' : 'onCarrierTokenFailure'
      DeviceEventEmitter.emit(event, code === '600000' ? { code, token: `sandbox-${carrier.number}` } : { code })
    },
    /** The app's calls to the SDK, with their arguments. */
    calls: [] as [name: string, ...given: unknown[]][],
  }
  return carrier
}

type State = ReturnType<typeof newCarrier>

function add(to: HTMLElement, tag: string, style: string, text: unknown = '') {
  const made = document.createElement(tag)
  made.style.cssText = style
  made.textContent = String(text)
  to.append(made)
  return made
}

const LINE = 'position:absolute;left:0;width:100%;text-align:center;'
const BUTTON = 'border:0;font:inherit;cursor:pointer;'

/** Renders the fake login page over the whole window, styled by the app's UI configuration. */
function draw(look: CarrierPage, { number, report }: State) {
  const font = (of: string) => `font-size:${look[`${of}Size`]}px;color:${look[`${of}Color`]};`
  const side = look.logBtnMarginLeftAndRight
  const screen = add(document.body, 'div', 'position:fixed;inset:0;z-index:9999;background:#FFF;font-family:sans-serif')
  screen.setAttribute('role', 'dialog')
  screen.setAttribute('aria-label', '一键登录')
  const page = add(screen, 'div', 'position:relative;max-width:420px;margin:auto')

  const logo = add(
    page,
    'img',
    `border-radius:50%;position:absolute;top:110px;left:calc(50% - ${Number(look.logoWidth) / 2}px)`,
  )
  Object.assign(logo, { alt: '', src: icon.uri, width: look.logoWidth, height: look.logoHeight })
  const masked = number.replace(/(\d{3})\d{4}/, '$1****')
  add(page, 'div', `${LINE}top:${look.numberFieldOffsetY}px;${font('number')}`, masked)
  add(page, 'div', `${LINE}top:258px;${font('sloganText')}`, look.sloganText)
  const place = `position:absolute;top:288px;left:${side}px;right:${side}px;height:48px;border-radius:24px;`
  const login = add(page, 'button', `${BUTTON}${place}background:#00A2FF;${font('logBtnText')}`, look.logBtnText)

  const terms = add(page, 'div', `${LINE}top:${look.privacyOffsetY}px;box-sizing:border-box;padding:0 ${side}px`)
  terms.style.fontSize = `${look.privacyTextSize}px`
  terms.style.color = String(look.appPrivacyBaseColor)
  const box = add(terms, 'input', 'vertical-align:middle;margin:0 4px 0 0') as HTMLInputElement
  Object.assign(box, { type: 'checkbox', ariaLabel: '同意', checked: look.privacyState })
  box.onchange = () => report('700003')
  terms.append(String(look.privacyBefore))
  for (const which of ['One', 'Two', 'Three']) {
    const name = `${look.vendorPrivacyPrefix}${look[`appPrivacy${which}Name`]}${look.vendorPrivacySuffix}`
    const link = add(terms, 'a', `color:${look.appPrivacyColor}`, name)
    Object.assign(link, { href: look[`appPrivacy${which}Url`], target: '_blank', onclick: () => report('700004') })
  }
  terms.append(String(look.privacyEnd))

  login.onclick = () => {
    if (!box.checked) terms.style.color = '#FF5744'
    else if (!login.ariaBusy) {
      login.ariaBusy = 'true'
      report('600000')
    }
  }
  const other = `${BUTTON}${LINE}top:${look.switchOffsetY}px;height:44px;background:none;${font('switchAccText')}`
  add(page, 'button', other, look.switchAccText).onclick = () => report('700001')
  return { screen, login }
}

/** A fake of the carriers' SDK, driven by the given state. It listens to the back key while its page is open. */
export function playCarrier(state: State, onBackKey: (listener: () => boolean) => () => void): Carrier {
  let look: CarrierPage = {}
  let open: ReturnType<typeof draw> | undefined
  let stopListening = () => {}

  const called =
    (name: string, act = (..._: never[]) => {}) =>
    async (...given: unknown[]) => {
      state.calls.push([name, ...given])
      act(...(given as never[]))
    }
  const takeAway = () => {
    open?.screen.remove()
    open = undefined
    stopListening()
  }
  const show = () => {
    const code = state.next
    state.next = undefined
    if (!state.isAvailable && !code) throw Object.assign(new Error('the page did not open'), { code: '600002' })
    takeAway()
    open = draw(look, state)
    stopListening = onBackKey(() => {
      takeAway()
      state.report('700000')
      return true
    })
    if (code) setTimeout(() => state.report(code))
  }
  return {
    init: called('init'),
    checkEnvironment: called('checkEnvironment'),
    prefetchNumber: called('prefetchNumber'),
    getOperatorName: async () => state.operator,
    setUIConfig: called('setUIConfig', (page: CarrierPage) => {
      look = page
    }),
    openPage: called('openPage', show),
    hideLoading: called('hideLoading', () => {
      if (open) open.login.ariaBusy = null
    }),
    closePage: called('closePage', takeAway),
  }
}
