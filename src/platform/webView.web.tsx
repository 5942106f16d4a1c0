import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { os } from './os'
import { guarded, type ScopedScript } from './scopedScript'
import type { WebViewProps } from './webView'

/**
 * A frame plays the web view. A browser runs nothing in a page unless the page asks for it, so each page of ours begins
 * with `<script>parent !== window && (0, eval)(name)</script>`: the frame's name holds what a phone would run there.
 * Any page can read that name, so the scoped script travels apart: in an attribute of the frame, which only pages of
 * the app's origin can reach, and by message to the other origins in its scope.
 */
const runtime = `
window.ReactNativeWebView = {
  postMessage: function (text) { parent.postMessage({ text: text, address: location.href }, '*') }
};
window.addEventListener('message', function (event) {
  if (event.source === parent && event.data && event.data.run) (0, eval)(event.data.run)
});
if (window.frameElement) (0, eval)(frameElement.getAttribute('data-scoped') || '');
parent.postMessage({ address: location.href }, '*');
`

/** Pages tell an iPhone by its user agent. */
const userAgent =
  os === 'ios' ? `Object.defineProperty(navigator, 'userAgent', { value: 'Mozilla/5.0 (iPhone) Mobile' });` : ''

type FromPage = { text?: string; address: string }

export function WebView({ ref, source, startScript = '', scrollEnabled = true, style, ...on }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [reloads, setReloads] = useState(0)
  const hasStarted = useRef(false)
  const handlers = useRef(on)
  useEffect(() => {
    handlers.current = on
  })

  // Addressed to the page that spoke last: one that a link has led to since then must not overhear it.
  const pageOrigin = useRef<string>(undefined)
  const send = (data: unknown) => {
    if (pageOrigin.current) frame.current?.contentWindow?.postMessage(data, pageOrigin.current)
  }
  const runScoped = ({ origins, script }: ScopedScript) => {
    if (origins.some((origin) => origin === pageOrigin.current)) send({ run: script })
  }
  useImperativeHandle(
    ref,
    () => ({
      // A new frame: one that is there keeps the name it was made with, and so the old start script.
      reload: () => setReloads((count) => count + 1),
      run: (script) => send({ run: script }),
      runScoped,
      post: send,
    }),
    [],
  )
  useEffect(() => {
    const hear = ({ source: page, origin, data }: MessageEvent<FromPage>) => {
      if (!page || page !== frame.current?.contentWindow || typeof data?.address !== 'string') return
      // A page may say what it likes of its path, but not of its origin.
      const address = data.address.startsWith(`${origin}/`) ? data.address : `${origin}/`
      if (origin !== 'null') pageOrigin.current = origin
      if (data.text) return handlers.current.onMessage?.(data.text, address)
      hasStarted.current = true
      const { scopedScript } = handlers.current
      if (scopedScript && origin !== location.origin) runScoped(scopedScript)
      handlers.current.onStart?.(address)
      handlers.current.onProgress?.(0.5)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])

  /** A frame reports its load whatever came of it; a page that never began has failed. */
  const end = () => {
    const { onProgress, onLoad, onError, onEnd } = handlers.current
    onProgress?.(1)
    if (hasStarted.current) onLoad?.()
    else onError?.({ description: 'the page did not begin' })
    hasStarted.current = false
    onEnd?.()
  }

  return (
    <View style={style}>
      <iframe
        key={reloads}
        ref={frame}
        title={source.uri}
        src={source.uri}
        name={`${userAgent}${runtime}${startScript}`}
        data-scoped={on.scopedScript && guarded(on.scopedScript)}
        onLoad={end}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
    </View>
  )
}
