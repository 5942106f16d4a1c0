import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as NativeWebView } from 'react-native-webview'
import { guarded, type ScopedScript } from './scopedScript'

export type WebViewHandle = {
  reload: () => void
  /** Runs a script in the page. */
  run: (script: string) => void
  runScoped: (script: ScopedScript) => void
  /** Hands the page a text, which it hears as a message. */
  post: (text: string) => void
}

export type LoadFailure = { code?: number; description?: string }

export type WebViewProps = {
  ref?: Ref<WebViewHandle>
  source: { uri: string; headers?: Record<string, string> }
  /** Runs once in every document that the view loads, before the page's own scripts where the phone manages it. */
  startScript?: string
  /** Runs before `startScript`, in the documents of its origins. */
  scopedScript?: ScopedScript
  /** A text that the page posted, and the address of the document that did. */
  onMessage?: (text: string, address: string) => void
  /** A document begins to load: the page's first, or one that a link led to. */
  onStart?: (address: string) => void
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void
  onLoad?: () => void
  /** After the load, whether it went well or not. */
  onEnd?: () => void
  onError?: (failure: LoadFailure) => void
  /** The phone has ended the page's process. Left out, the page loads again. */
  onTerminate?: () => void
  bounces?: boolean
  scrollEnabled?: boolean
  showsVerticalScrollIndicator?: boolean
  style?: StyleProp<ViewStyle>
}

const once = (script: string) => `if (!window.__isStarted__) {
  ${script}
  window.__isStarted__ = true
}
true`

/** What a page may show. The phone opens every other link: a number to call, an address in another app. */
const shown = ['http://*', 'https://*', 'file://*', 'about:*', 'data:*', 'blob:*']

export function WebView({
  ref,
  startScript = '',
  scopedScript,
  onMessage,
  onStart,
  onProgress,
  onLoad,
  onEnd,
  onError,
  onTerminate,
  bounces = false,
  ...props
}: WebViewProps) {
  const view = useRef<NativeWebView>(null)
  // On Android a view ends with its page's process: another has to take its place.
  const hasEnded = useRef(false)
  const [views, setViews] = useState(0)
  const reload = () => {
    if (hasEnded.current) setViews((count) => count + 1)
    else view.current?.reload()
    hasEnded.current = false
  }
  const atStart = once(`${scopedScript ? guarded(scopedScript) : ''}\n${startScript}`)
  const endProcess = onTerminate ?? reload
  useImperativeHandle(
    ref,
    () => ({
      reload,
      run: (script) => view.current?.injectJavaScript(script),
      runScoped: (script) => view.current?.injectJavaScript(guarded(script)),
      post: (text) => view.current?.postMessage(text),
    }),
    [],
  )

  return (
    <NativeWebView
      key={views}
      ref={view}
      originWhitelist={shown}
      textZoom={100}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      // Pages of the app's own files load their scripts from beside them.
      allowingReadAccessToURL="."
      // Android may lose what is to run early: then it runs at the end of the load.
      injectedJavaScriptBeforeContentLoaded={atStart}
      injectedJavaScript={atStart}
      onMessage={({ nativeEvent }) => nativeEvent.data && onMessage?.(nativeEvent.data, nativeEvent.url)}
      onLoadStart={({ nativeEvent }) => onStart?.(nativeEvent.url)}
      onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
      onLoad={onLoad}
      onLoadEnd={onEnd}
      onError={({ nativeEvent }) => onError?.(nativeEvent)}
      // A site that finds its way by itself may well give its page with a 404.
      onHttpError={({ nativeEvent: { statusCode, description } }) => {
        if (statusCode >= 500) onError?.({ code: statusCode, description })
      }}
      onContentProcessDidTerminate={endProcess}
      onRenderProcessGone={() => {
        hasEnded.current = true
        endProcess()
      }}
      bounces={bounces}
      {...props}
    />
  )
}
