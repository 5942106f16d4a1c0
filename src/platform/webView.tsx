import { type Ref, useImperativeHandle, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as NativeWebView } from 'react-native-webview'

export type WebViewHandle = {
  reload: () => void
  /** Runs a script in the page. */
  run: (script: string) => void
  /** Hands the page a text, which it hears as a message. */
  post: (text: string) => void
}

export type LoadFailure = { code?: number; description?: string }

export type WebViewProps = {
  ref?: Ref<WebViewHandle>
  source: { uri: string; headers?: Record<string, string> }
  /** Runs once in every document that the view loads, before the page's own scripts where the phone manages it. */
  startScript?: string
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
  /** An iPhone has ended the page's process. */
  onTerminate?: () => void
  bounces?: boolean
  scrollEnabled?: boolean
  showsVerticalScrollIndicator?: boolean
  style?: StyleProp<ViewStyle>
}

const once = (script: string) => `if (!window.__isStarted__) {
  window.__isStarted__ = true
  ${script}
}
true`

export function WebView({
  ref,
  startScript = '',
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
  useImperativeHandle(
    ref,
    () => ({
      reload: () => view.current?.reload(),
      run: (script) => view.current?.injectJavaScript(script),
      post: (text) => view.current?.postMessage(text),
    }),
    [],
  )

  return (
    <NativeWebView
      ref={view}
      originWhitelist={['*']}
      textZoom={100}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      // Pages of the app's own files load their scripts from beside them.
      allowingReadAccessToURL="."
      // Android may lose what is to run early: then it runs at the end of the load.
      injectedJavaScriptBeforeContentLoaded={once(startScript)}
      injectedJavaScript={once(startScript)}
      onMessage={({ nativeEvent }) => nativeEvent.data && onMessage?.(nativeEvent.data, nativeEvent.url)}
      onLoadStart={({ nativeEvent }) => onStart?.(nativeEvent.url)}
      onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
      onLoad={onLoad}
      onLoadEnd={onEnd}
      onError={({ nativeEvent }) => onError?.(nativeEvent)}
      onContentProcessDidTerminate={onTerminate}
      bounces={bounces}
      {...props}
    />
  )
}
