import { useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useBackHandler } from '@/components/hooks/systemBars'
import { actionEnded } from '@/core/api/cache'
import { sendSentryWithScope } from '@/core/crashReports'
import { back, useFocusedEffect, useIsOnTop } from '@/core/navigation'
import { isWebAddress } from '@/core/utils/webAddress'
import type { LoadFailure, WebViewHandle, WebViewProps } from '@/platform/webView'
import { type HostName, handles, hostOf, rulesOf } from './functions'
import { type BridgeMessage, type Page, refuse, sharedHandling } from './messages'
import { isOwnHost } from './ownHost'
import { readMessage } from './readMessage'
import { receive } from './receive'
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
  /** The page fetches its content itself, and sends "loaded" once that is there. It stays covered until then. */
  reportsContent?: boolean
  /** How long the whole load may take, in ms. By default, as long as it makes progress. */
  patience?: number
  /** Replaces the default handling of Android's back key. Return true to consume the press. */
  onBackKey?: (isReady: boolean) => boolean
  /** See `Page`. */
  onWaiting?: Page['onWaiting']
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

const isOfOtherSite = (address: string) => isWebAddress(address) && !isOwnHost(address)

/** Runs one hosted page: builds its start script, handles its messages and tracks its load state. */
export function usePage(options: Options) {
  const { host, address, globals, personal, before, after, reportsContent = false } = options
  const { functions, replyTo } = hostOf(host)
  const { params } = useRoute()
  const isOnTop = useIsOnTop()
  const isFocused = useIsFocused()
  const view = useRef<WebViewHandle>(null)
  const shown = useRef(address)
  const documents = useRef(0)
  const [isForeign, setIsForeign] = useState(isOfOtherSite(address))

  const [isCovered, setIsCovered] = useState(true)
  const [isBroken, setIsBroken] = useState(false)
  /** Whether the current load has failed. A ref, because `onEnd` reads it before the next render. */
  const hasErred = useRef(false)
  const [hasPosted, setHasPosted] = useState(false)
  /** The page has taken over "back". A foreign page can't: it could hold the child. */
  const [isReady, setIsReady] = useState(false)
  const renewals = useRef(0)
  /** The web view's `key`: incrementing it remounts the view. */
  const [attempt, setAttempt] = useState(0)
  const [progress, setProgress] = useState(0)
  const arrived = hasPosted ? 1 : progress
  // Phones report a tenth before the site has answered.
  const isArriving = arrived > 0.11 && arrived < 1
  /** How long the page may stay covered since the last step of its load. On a slow line its scripts need long. */
  const patience = options.patience ?? (isArriving ? 60_000 : 15_000)
  /** Each step begins that wait anew. `options.patience` is for the whole load, which then has no steps. */
  const step = options.patience === undefined ? arrived : undefined

  // The document goes with the page: it can't be told anything any more.
  useEffect(() => () => void documents.current++, [])

  // What the page has changed on the server shows once the child has left it.
  useFocusedEffect(() => () => actionEnded(), [])

  const isBad = address !== '' && !isWebAddress(address)
  const hasFailed = isBroken || isBad

  const giveUp = useEffectEvent(() => {
    // A page that has posted a message works: it may be slow, or never send "loaded".
    if (!hasPosted) setIsBroken(true)
    setIsCovered(false)
  })
  useEffect(() => {
    if (!isCovered || address === '') return
    const timer = setTimeout(() => giveUp(), patience)
    return () => clearTimeout(timer)
  }, [isCovered, address, attempt, patience, step])
  useEffect(() => {
    if (hasFailed) options.onFail?.()
  }, [hasFailed])
  const begin = () => {
    setIsBroken(false)
    setIsCovered(true)
    setIsReady(false)
    setIsForeign(isOfOtherSite(address))
    setHasPosted(false)
    setProgress(0)
  }
  // The question bank's address has its route and the token in the fragment: a new one loads no other document.
  const [documentAddress] = address.split('#')
  // A passive effect could run after a quick load error, and erase it.
  useLayoutEffect(() => {
    begin()
  }, [documentAddress])

  /** Loads the page again, in a new web view. */
  const restart = () => {
    // The old document has gone, even if the new one doesn't load.
    documents.current++
    begin()
    setAttempt((count) => count + 1)
  }
  const setRenewals = (count: number) => {
    renewals.current = count
    options.onRenewal?.(count)
  }
  const call: Page['call'] = (name, argument, once) => {
    if (typeof name === 'string' && name) view.current?.run(callOf(name, argument, once))
  }
  const page = (from: string): Page => ({
    address: from,
    shown: () => shown.current,
    documents: () => documents.current,
    isOnTop,
    params: (params ?? {}) as Page['params'],
    replyTo,
    renewals: { current: renewals.current, set: setRenewals },
    onWaiting: options.onWaiting,
    call,
  })

  const hear: WebViewProps['onMessage'] = (text, address) => {
    setHasPosted(true)
    const message = readMessage(text)
    if (!message || !handles(host, message.type)) return
    if (message.type === 'loaded') {
      setIsReady(isOwnHost(address))
      setIsCovered(false)
    }
    const from = page(address)
    const shared = () => sharedHandling[message.type]?.(message, from)
    const own = options.on?.[message.type]
    receive(
      rulesOf(message.type, host),
      from,
      () => (own ? own(message, from, shared) : shared()),
      () => refuse(message, from),
    )
  }

  const goBack = () => {
    if (isReady && !hasFailed) view.current?.run(backScript)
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
    /** Whether another try can help. A broken address stays broken, unless the screen asks for a new one. */
    canRetry: !isBad || options.onRetry !== undefined,
    isCovered: isCovered && !hasFailed,
    isReady,
    isForeign,
    progress,
    attempt,
    /** The failure view's "刷新" button: remounts the web view. */
    retry: () => {
      // Change the renewal count, so that an address that contains it is rebuilt.
      if (options.onRenewal) setRenewals(renewals.current === 0 ? 1 : 0)
      restart()
      options.onRetry?.()
    },
    viewProps: {
      ...options.view,
      onTerminate: options.view?.onTerminate ?? restart,
      source: { uri: address, headers: options.headers },
      startScript: startScript({ functions, globals, before, after }),
      scopedScript: personalScript(personal),
      onMessage: hear,
      onStart: (from) => {
        shown.current = from
        hasErred.current = false
        setIsForeign(isOfOtherSite(from))
        // A foreign document may not report itself.
        if (!isOwnHost(from)) setIsReady(false)
        options.onStart?.()
      },
      onDocument: () => {
        documents.current++
        setIsReady(false)
      },
      // Android may report 1 while scripts are still on their way. `onEnd` tells when all is there.
      onProgress: (fraction) => fraction < 1 && setProgress(fraction),
      onLoad: () => {
        if (!reportsContent) setIsCovered(false)
        options.onLoad?.()
      },
      onEnd: () => {
        setProgress(1)
        options.onEnd?.(hasErred.current)
      },
      onError: (failure) => {
        hasErred.current = true
        setIsBroken(true)
        setIsCovered(false)
        reportLoadFailure(failure, address)
      },
    } satisfies WebViewProps,
  }
}
