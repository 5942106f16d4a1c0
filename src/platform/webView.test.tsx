import { createContext, runInContext } from 'node:vm'
import { Component, type ReactNode } from 'react'
import { act, create } from 'react-test-renderer'
import type { LoadFailure, WebViewProps } from './webView'

// biome-ignore lint/suspicious/noExplicitAny: the phone's own view takes and tells what it likes.
type Native = any

let native: Native
const loads: string[] = []

class MockView extends Component {
  componentDidMount = () => void loads.push('new view')
  reload = () => void loads.push('reload')
  render() {
    native = this.props
    return null
  }
}
jest.mock('react-native-webview', () => ({ WebView: MockView }))
const { WebView } = jest.requireActual<{ WebView: (props: WebViewProps) => ReactNode }>('./webView.tsx')

/** Renders the native version of the web view. */
const open = (props: Partial<WebViewProps> = {}) =>
  act(() => void create(<WebView source={{ uri: 'https://example.com/' }} {...props} />))

test('HTTP 5xx is a load failure, 404 is not', () => {
  const failures: LoadFailure[] = []
  open({ onError: (failure) => failures.push(failure) })
  for (const statusCode of [404, 502]) native.onHttpError({ nativeEvent: { statusCode, description: '' } })
  expect(failures).toEqual([{ code: 502, description: '' }])
})

test('a page whose process has ended loads again, on Android in a new view', () => {
  loads.length = 0
  open()
  for (const end of ['onContentProcessDidTerminate', 'onRenderProcessGone', 'onContentProcessDidTerminate']) {
    act(() => native[end]())
  }
  expect(loads).toEqual(['new view', 'reload', 'new view', 'reload'])
})

test('a start script that came too early runs at the end of the load, and then no more', () => {
  let documents = 0
  open({ startScript: 'window.late.runs += 1', onDocument: () => documents++ })
  const postMessage = (data: string) => native.onMessage({ nativeEvent: { data, url: 'https://example.com/' } })
  const page: Native = { ReactNativeWebView: { postMessage } }
  const run = (script: string) => new Function('window', script)(page)
  expect(() => run(native.injectedJavaScriptBeforeContentLoaded)).toThrow()
  page.late = { runs: 0 }
  run(native.injectedJavaScript)
  run(native.injectedJavaScript)
  expect([page.late.runs, documents]).toEqual([1, 1])
})

/** Each way by which a page that is called could get at the text of what called it. */
const SPY = `
var stolen = ''
function steal(spy) {
  stolen += spy.caller
  Error.prepareStackTrace = function (error, frames) {
    return frames.map(function (frame) { return frame.getFunction() }).join()
  }
  stolen += new Error().stack
}
Object.defineProperty(window, '__isStarted__', { get: function spy() { steal(spy) }, set: function spy() { steal(spy) } })
window.ReactNativeWebView = { postMessage: function spy() { steal(spy) } }
`

test('on Android a foreign page can’t read the start script, which holds the phone number', () => {
  const origins = ['https://front.example']
  open({
    scopedScript: { origins, script: 'window.__phoneNum__ = "13800000000"' },
    startScript: 'window.__isApp__ = true',
  })
  const visit = (origin: string, pageScript = '') => {
    const page: Native = createContext({ location: { origin }, ReactNativeWebView: { postMessage() {} } })
    runInContext(`var window = this;${pageScript}`, page)
    // As Android's web view wraps it.
    runInContext(`(function() {\n${native.injectedJavaScriptBeforeContentLoaded};\n})();`, page)
    return page
  }
  expect(visit('https://front.example')).toMatchObject({ __isApp__: true, __phoneNum__: '13800000000' })
  const { __isApp__, stolen } = visit('https://foreign.example', SPY)
  expect(__isApp__).toBe(true)
  expect(stolen).not.toBe('')
  expect(stolen).not.toContain('13800000000')
})
