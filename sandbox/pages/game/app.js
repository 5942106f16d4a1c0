/** The message bridge between the game and the app. */
const app = {
  post: (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message)),
  command: (cmd, data = {}) => app.post({ cmd, data }),
  /** Message handlers, keyed by the message's `url` or `type`. */
  on: {},
  waiting: new Map(),
  count: 0,
  /** Sends an API request through the app as the child; rejects with the server's error. */
  request: (type, url, params = {}) =>
    new Promise((done, fail) => {
      const key = `race${++app.count}`
      app.waiting.set(key, { done, fail })
      sendRequest({ type, url, params, key })
    }),
}

function hearApp({ data: text }) {
  if (typeof text !== 'string') return
  const message = JSON.parse(text)
  const asked = app.waiting.get(message.key)
  if (!asked) return app.on[message.url ?? message.type]?.(message.data)
  app.waiting.delete(message.key)
  if (message.code === '200') asked.done(message.data)
  else asked.fail(message.data)
}

// Android dispatches messages on the document, iOS on the window.
document.addEventListener('message', hearApp)
window.addEventListener('message', hearApp)
