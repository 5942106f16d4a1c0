import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { WebView as NativeWebView } from 'react-native-webview'
import { guarded, type ScopedScript } from './scopedScript'

export type WebViewHandle = {
  reload: () => void
  /** Runs a script in the page. */
  run: (script: string) => void
  runScoped: (script: ScopedScript) => void
  /** Sends a text to the page as a `message` event. */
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
  /** The view turns to an address: another document's, or a new hash or history entry of the same document. */
  onStart?: (address: string) => void
  /** The start script has run in a new document. A page can keep this from being called. */
  onDocument?: () => void
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void
  onLoad?: () => void
  /** After the load, whether it went well or not. */
  onEnd?: () => void
  onError?: (failure: LoadFailure) => void
  /** Called when the system has killed the page's process. By default the page reloads. */
  onTerminate?: () => void
  bounces?: boolean
  scrollEnabled?: boolean
  showsVerticalScrollIndicator?: boolean
  style?: StyleProp<ViewStyle>
}

/** Posted by each document after its start script. */
const NEW_DOCUMENT = 'new document'

/** Strict, since Android wraps the script in a function: a page that a sloppy function calls into can read its text. */
const once = (script: string) => `'use strict'
if (!window.__isStarted__) {
  ${script}
  window.__isStarted__ = true
  window.ReactNativeWebView.postMessage('${NEW_DOCUMENT}')
}
true`

/** URL patterns that load in the web view. Other links, such as phone numbers and app schemes, go to the system. */
const shown = ['http://*', 'https://*', 'file://*', 'about:*', 'data:*', 'blob:*']

export function WebView({
  ref,
  startScript = '',
  scopedScript,
  onMessage,
  onStart,
  onDocument,
  onProgress,
  onLoad,
  onEnd,
  onError,
  onTerminate,
  bounces = false,
  ...props
}: WebViewProps) {
  // Without a type of its own the library's view takes no props.
  const view = useRef<NativeWebView<object>>(null)
  // On Android a web view is unusable after its render process has died, and must be remounted.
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
    <NativeWebView<object>
      key={views}
      ref={view}
      originWhitelist={shown}
      textZoom={100}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      // Lets bundled pages load scripts from their own folder.
      allowingReadAccessToURL="."
      // Android may drop the early injection, so the script is injected again after the load. It runs only once.
      injectedJavaScriptBeforeContentLoaded={atStart}
      injectedJavaScript={atStart}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (data === NEW_DOCUMENT) onDocument?.()
        else if (data) onMessage?.(data, url)
      }}
      onLoadStart={({ nativeEvent }) => onStart?.(nativeEvent.url)}
      onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
      onLoad={onLoad}
      onLoadEnd={onEnd}
      onError={({ nativeEvent }) => onError?.(nativeEvent)}
      // Instead of the library's own error page.
      renderError={() => <View />}
      // Only 5xx is a failure: a site with client-side routing may serve a working page with status 404.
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
