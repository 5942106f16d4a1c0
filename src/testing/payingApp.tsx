import { useEffect } from 'react'
import { act } from 'react-test-renderer'
import type { demoLogin } from '@/../sandbox'
import { sharedHandling } from '@/bridge/messages'
import { keepFresh } from '@/core/api/cache'
import { navigationRef } from '@/core/navigation'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { showToast } from '@/core/ports/toast'
import { login } from '@/core/session/logins'
import { setAppState, store } from '@/core/store'
import { setUserInfoAsync, useWholeAccount } from '@/core/user/userLoader'
import CoursePayPage from '@/pages/membership/coursePay'
import CourseQrcodePayPage from '@/pages/membership/courseQrcodePay'
import PayPage from '@/pages/membership/paypage'
import QrCodePayBoxPage from '@/pages/membership/qrCodePayBox'
import { usePromotionPay } from '@/pages/membership/webContentActivity/usePromotionPay'
import { useMembershipNotice } from '@/payments/membershipState'
import { useOpenOrders } from '@/payments/openOrders'
import { onAppState } from '@/platform/appState'
import { phone } from '@/platform/phone'
import { boot } from '@/shell/boot'
import { openScreens } from './openScreens'

function Root() {
  useWholeAccount()
  useOpenOrders()
  useEffect(keepFresh, [])
  useEffect(() => onAppState((state) => store.dispatch(setAppState(state))), [])
  return null
}

let promotion: ReturnType<typeof usePromotionPay> | undefined
function PromotionPage() {
  const payments = usePromotionPay(true)
  useEffect(() => {
    promotion = payments
  })
  return null
}

function PayCenterPage() {
  useMembershipNotice()
  return null
}

/** Boots the app and opens it with the pages that sell something. `launch` calls it with the modules of a new run. */
export async function openPayingApp() {
  const toasts: string[] = []
  /** Those that nobody has hidden. */
  const openToasts = new Set<string>()
  showToast.is((text, _, { onHide }) => {
    toasts.push(text)
    openToasts.add(text)
    return () => {
      openToasts.delete(text)
      onHide?.()
    }
  })
  /** The spinner over the app, and for how many ms it has been there. */
  const layer = { isShown: false, shownFor: 0 }
  showSiblingLoading.is(() => void Object.assign(layer, { isShown: true }))
  hideSiblingLoading.is(() => void Object.assign(layer, { isShown: false }))
  /** The document that the hosted pay centre shows, and what that has heard. */
  const webView = { document: 'payCenter' }
  const replies: { code: number }[] = []

  const pass = async (ms: number) => {
    for (let left = ms; left > 0; left -= 500) {
      const step = Math.min(left, 500)
      await act(() => jest.advanceTimersByTimeAsync(step))
      if (layer.isShown) layer.shownFor += step
    }
  }
  /** Time passes at once: each timer runs once at most. */
  const jump = (ms: number) => act(async () => void Object(setTimeout).clock.jump(ms))
  const leave = () => act(async () => phone.background())
  const comeBack = () => act(async () => phone.foreground())

  await Promise.all([boot(), pass(1000)])
  store.dispatch(setAppState('active'))
  const { root } = openScreens(['index'], {
    index: Root,
    paypage: PayPage,
    coursePay: CoursePayPage,
    qrCodePayBox: QrCodePayBoxPage,
    courseQrcodePay: CourseQrcodePayPage,
    webContentActivity: PromotionPage,
    payCenter: PayCenterPage,
  })
  const textOf = (node: typeof root | string): string =>
    typeof node === 'string' ? node : node.children.map(textOf).join('')
  const findButton = (text: string | RegExp) =>
    root
      .findAll(({ props }) => Boolean(props.onPress))
      .filter((node) => textOf(node).match(text))
      .at(-1)

  return {
    toasts,
    openToasts,
    layer,
    webView,
    replies,
    promotion: () => promotion,
    pass,
    leave,
    comeBack,
    /** The phone lies in a drawer, or the user looks at another app. */
    leaveFor: async (ms: number) => {
      await leave()
      await jump(ms)
      await comeBack()
    },
    /** Time passes while the app is in front. */
    wait: async (ms: number) => {
      await jump(ms)
      await pass(2000)
    },
    enter: async (account: typeof demoLogin) => {
      await act(async () => void (await login(account.phone, account.code)))
      await act(async () => void (await store.dispatch(setUserInfoAsync())))
    },
    open: async (name: string, params = {}) => {
      await act(async () => navigationRef.current?.navigate(name, params))
      await pass(1000)
    },
    back: async () => {
      await act(async () => navigationRef.goBack())
      await pass(1000)
    },
    top: () => navigationRef.getCurrentRoute()?.name,
    shows: (text: string | RegExp) => findButton(text) !== undefined,
    /** Presses the last element with this text so many times in one turn, if it can be pressed. */
    press: async (text: string | RegExp, times = 1) => {
      const button = findButton(text)
      if (!button) throw new Error(`nothing to press says ${text}: ${textOf(root)}`)
      if (button.props.disabled) return
      await act(async () => {
        for (let time = 0; time < times; time++) button.props.onPress()
      })
    },
    /** The hosted pay centre sends this message. */
    say: async (type: string, message: object, times = 1) => {
      let isDeleted = false
      const page = {
        shown: () => webView.document,
        documents: () => webView.document,
        call: (_: string, reply: string, once = false) => {
          if (!isDeleted) replies.push(JSON.parse(reply))
          isDeleted = once
        },
      }
      await act(async () => {
        for (let time = 0; time < times; time++) sharedHandling[type]?.({ type, ...message }, page as never)
      })
    },
    /** WeChat tells the server that the first order is paid. */
    confirmFirst: () => {
      const [, payment] = phone.weChat.calls.find(([name]) => name === 'sendPayRequest') ?? []
      return fetch(Object(payment).notifyUrl, { method: 'POST' })
    },
  }
}
