import { useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { useBackHandler } from '@/components/hooks/systemBars'
import { sendSentryWithScope } from '@/core/crashReports'
import { back, navigationRef } from '@/core/navigation'
import { isWebAddress } from '@/core/utils/webAddress'
import type { LoadFailure, WebViewHandle, WebViewProps } from '@/platform/webView'
import { refusePayment } from './foreignPages'
import { type HostName, handles, hostOf } from './functions'
import { type Message, type Page, sharedHandling } from './messages'
import { readMessage } from './readMessage'
import { backScript, callOf, type Globals, personalScript, startScript } from './startScript'

type Handling = (message: Message, page: Page, shared: () => void) => void

type Options = {
  host: HostName
  /** Empty while it is still awaited: the cover stays. */
  address: string
  /** Settings of the web view that this host has for itself. */
  view?: Partial<WebViewProps>
  /** Go with the page's own request. */
  headers?: Record<string, string>
  globals: Globals
  personal?: Globals
  before?: string
  after?: string
  /** What this host does about a message; `shared` is what every host does. */
  on?: Record<string, Handling | undefined>
  /** Where this screen differs from its kind of host. */
  coverEnds?: 'loaded' | 'load'
  /** Instead of what a back request does. True: Android's back key is taken. */
  onBackKey?: (isReady: boolean) => boolean
  /** A page's token was renewed, or its count of renewals begins anew: addresses that carry it are built again. */
  onRenewal?: (count: number) => void
  onStart?: () => void
  onLoad?: () => void
  onEnd?: (hasFailed: boolean) => void
  onFail?: () => void
}

/** The address may carry the user's token: its query stays here. */
export const reportLoadFailure = ({ code, description }: LoadFailure, address: string) =>
  sendSentryWithScope(new Error('webView内容加载错误'), (scope) =>
    scope.setExtra('errMsg', JSON.stringify({ code, description, url: address.split(/[?#]/)[0] })),
  )

/** One hosted page and its bridge: what it may call, what is done about it, and how its load stands. */
export function usePage(options: Options) {
  const { host, address, globals, personal, before, after } = options
  const { functions, replyTo, coverOutlastsFailure, coversOnce, patience, ...record } = hostOf(host)
  const coverEnds = options.coverEnds ?? record.coverEnds
  const { key, params } = useRoute()
  const isFocused = useIsFocused()
  const view = useRef<WebViewHandle>(null)
  const shown = useRef(address)

  const [isCovered, setIsCovered] = useState(true)
  const [isBroken, setIsBroken] = useState(false)
  /** What the load that runs has come to, before the screen is drawn again. */
  const hasErred = useRef(false)
  const [isLoaded, setIsLoaded] = useState(false)
  const renewals = useRef(0)
  /** A new number makes a new view. */
  const [attempt, setAttempt] = useState(0)
  const [progress, setProgress] = useState(0)

  const isBad = address !== '' && !isWebAddress(address)
  const hasFailed = isBroken || isBad

  useEffect(() => {
    if (!isCovered || !patience) return
    const timer = setTimeout(() => {
      setIsCovered(false)
      setIsBroken(true)
    }, patience)
    return () => clearTimeout(timer)
  }, [isCovered, patience, attempt])
  useEffect(() => {
    if (hasFailed) options.onFail?.()
  }, [hasFailed])
  useEffect(() => setIsBroken(false), [address])

  const setRenewals = (count: number) => {
    renewals.current = count
    options.onRenewal?.(count)
  }
  const call: Page['call'] = (name, argument, once) => {
    if (typeof name === 'string' && name) view.current?.run(callOf(name, argument, once))
  }
  const isOnTop = () => navigationRef.current?.getCurrentRoute()?.key === key
  const page = (from: string): Page => ({
    address: from,
    shown: () => shown.current,
    isOnTop,
    isInStack: () => !!navigationRef.current?.getRootState()?.routes.some((route) => route.key === key),
    params: (params ?? {}) as Page['params'],
    replyTo,
    renewals: { current: renewals.current, set: setRenewals },
    call,
  })

  const hear: WebViewProps['onMessage'] = (text, from) => {
    const message = readMessage(text)
    if (!message || !handles(host, message.type) || refusePayment(host, message, page(from))) return
    if (message.type === 'loaded') {
      setIsLoaded(true)
      if (coverEnds !== 'load') setIsCovered(false)
    }
    const shared = () => sharedHandling[message.type]?.(message, page(from))
    const own = options.on?.[message.type]
    if (own) own(message, page(from), shared)
    else shared()
  }

  /** Once the page has said that it is there, it decides what back means. */
  const goBack = () => {
    if (isLoaded && !hasFailed) view.current?.run(backScript)
    else back()
  }
  useBackHandler(() => {
    if (options.onBackKey) return options.onBackKey(!isCovered)
    goBack()
    return true
  })

  return {
    view,
    call,
    goBack,
    isFocused,
    isOnTop,
    hasFailed,
    isCovered: isCovered && !isBad && !(coversOnce && attempt > 0),
    progress,
    attempt,
    /** Another page was asked for: until it says that it is there, back leaves the screen. */
    awaitPage: () => setIsLoaded(false),
    /** "刷新": a new view, from the start. */
    retry: () => {
      // An address that carries the count is built anew.
      if (options.onRenewal) setRenewals(renewals.current === 0 ? 1 : 0)
      setIsBroken(false)
      setIsCovered(true)
      setIsLoaded(false)
      setAttempt(attempt + 1)
    },
    viewProps: {
      ...options.view,
      source: { uri: address, headers: options.headers },
      startScript: startScript({ functions, globals, before, after }),
      scopedScript: personalScript(personal),
      onMessage: hear,
      onStart: (from) => {
        shown.current = from
        hasErred.current = false
        options.onStart?.()
      },
      onProgress: setProgress,
      onLoad: () => {
        if (coverEnds !== 'loaded') setIsCovered(false)
        options.onLoad?.()
      },
      onEnd: () => {
        setProgress(1)
        options.onEnd?.(hasErred.current)
      },
      onError: (failure) => {
        hasErred.current = true
        setIsBroken(true)
        if (!coverOutlastsFailure) setIsCovered(false)
        reportLoadFailure(failure, address)
      },
    } satisfies WebViewProps,
  }
}
