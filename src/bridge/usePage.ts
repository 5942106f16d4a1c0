import { useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useBackHandler } from '@/components/hooks/systemBars'
import { sendSentryWithScope } from '@/core/crashReports'
import { back, navigationRef } from '@/core/navigation'
import { isWebAddress } from '@/core/utils/webAddress'
import type { LoadFailure, WebViewHandle, WebViewProps } from '@/platform/webView'
import { refusePayment } from './foreignPages'
import { type HostName, handles, hostOf } from './functions'
import { type BridgeMessage, type Page, sharedHandling } from './messages'
import { readMessage } from './readMessage'
import { type BridgeGlobals, backScript, callOf, personalScript, startScript } from './startScript'

type Handling = (message: BridgeMessage, page: Page, shared: () => void) => void

type Options = {
  host: HostName
  /** Empty while the address is not known yet; the loading cover stays meanwhile. */
  address: string
  /** Extra props for the web view. */
  view?: Partial<WebViewProps>
  /** Headers of the request for the page itself. */
  headers?: Record<string, string>
  globals: BridgeGlobals
  personal?: BridgeGlobals
  before?: string
  after?: string
  /** Message handlers that replace the defaults. Each gets the default one as its third argument, `shared`. */
  on?: Record<string, Handling | undefined>
  /** Overrides the host's `coverEnds` for this screen. */
  coverEnds?: 'loaded' | 'load'
  /** Replaces the default handling of Android's back key. Return true to consume the press. */
  onBackKey?: (isReady: boolean) => boolean
  /** Called when the page's count of token renewals changes, so that an address that contains it can be rebuilt. */
  onRenewal?: (count: number) => void
  onStart?: () => void
  onLoad?: () => void
  onEnd?: (hasFailed: boolean) => void
  onFail?: () => void
  onRetry?: () => void
}

/** Reports a failed page load. The URL's query and fragment are stripped: they may contain the user's token. */
export const reportLoadFailure = ({ code, description }: LoadFailure, address: string) =>
  sendSentryWithScope(new Error('webView内容加载错误'), (scope) =>
    scope.setExtra('errMsg', JSON.stringify({ code, description, url: address.split(/[?#]/)[0] })),
  )

/** Runs one hosted page: builds its start script, handles its messages and tracks its load state. */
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
  /** Whether the current load has failed. A ref, because `onEnd` reads it before the next render. */
  const hasErred = useRef(false)
  const [isLoaded, setIsLoaded] = useState(false)
  const renewals = useRef(0)
  /** The web view's `key`: incrementing it remounts the view. */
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
  // A passive effect could run after a quick load error, and erase it.
  useLayoutEffect(() => setIsBroken(false), [address])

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

  /** Once the page has sent "loaded", it handles back itself. */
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
    /** Call when switching to another page: until that one sends "loaded", back leaves the screen. */
    awaitPage: () => setIsLoaded(false),
    /** The failure view's "刷新" button: remounts the web view. */
    retry: () => {
      // Change the renewal count, so that an address that contains it is rebuilt.
      if (options.onRenewal) setRenewals(renewals.current === 0 ? 1 : 0)
      setIsBroken(false)
      setIsCovered(true)
      setIsLoaded(false)
      setAttempt(attempt + 1)
      options.onRetry?.()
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
