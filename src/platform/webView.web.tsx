import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { os } from './os'
import { guarded, type ScopedScript } from './scopedScript'
import type { WebViewProps } from './webView'

/**
 * An iframe stands in for the web view. A browser can't inject scripts, so the start script goes into the frame's
 * `name`, and each of our pages begins with `<script>parent !== window && (0, eval)(name)</script>`. Any page can read
 * that name, so the scoped script is delivered separately: in a frame attribute, which only same-origin pages can read,
 * and by message to the other origins in its scope.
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

/** Phones also report a load when a page changes its own address: Android always, iOS only for a new hash. */
const ownChanges = `
(function () {
  function report() { parent.postMessage({ address: location.href, isChange: true }, '*') }
  function reported(change) {
    return function () {
      change.apply(history, arguments);
      report()
    }
  }
  ${
    os === 'ios'
      ? `window.addEventListener('hashchange', report);`
      : `window.addEventListener('popstate', report);
  history.pushState = reported(history.pushState);
  history.replaceState = reported(history.replaceState);`
  }
})();
`

/** Pages detect iOS by the user agent. */
const userAgent =
  os === 'ios' ? `Object.defineProperty(navigator, 'userAgent', { value: 'Mozilla/5.0 (iPhone) Mobile' });` : ''

type FromPage = { text?: string; address: string; isChange?: boolean }

export function WebView({ ref, source, startScript = '', scrollEnabled = true, style, ...on }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [reloads, setReloads] = useState(0)
  const hasStarted = useRef(false)
  const handlers = useRef(on)
  useEffect(() => {
    handlers.current = on
  })

  // Messages target the origin that posted last, so that a foreign page reached by a link can't receive them.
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
      // Remount the iframe: an existing one keeps its initial `name`, and so the old start script.
      reload: () => setReloads((count) => count + 1),
      run: (script) => send({ run: script }),
      runScoped,
      post: send,
    }),
    [],
  )
  // A passive effect could run after a quick page's first message.
  useLayoutEffect(() => {
    const hear = ({ source: page, origin, data }: MessageEvent<FromPage>) => {
      if (!page || page !== frame.current?.contentWindow || typeof data?.address !== 'string') return
      // The page reports its own URL, so trust that only if it matches the event's origin.
      const address = data.address.startsWith(`${origin}/`) ? data.address : `${origin}/`
      if (origin !== 'null') pageOrigin.current = origin
      if (data.text) return handlers.current.onMessage?.(data.text, address)
      if (data.isChange) return handlers.current.onStart?.(address)
      hasStarted.current = true
      const { scopedScript } = handlers.current
      if (scopedScript && origin !== location.origin) runScoped(scopedScript)
      handlers.current.onStart?.(address)
      handlers.current.onDocument?.()
      handlers.current.onProgress?.(0.5)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])

  /** An iframe fires `load` for failures too. The load counts as failed if the page never ran the start script. */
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
        name={`${userAgent}${runtime}${ownChanges}${startScript}`}
        data-scoped={on.scopedScript && guarded(on.scopedScript)}
        onLoad={end}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
    </View>
  )
}
