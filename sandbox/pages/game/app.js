/** What the game and the app that holds it say to each other. */
const app = {
  post: (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message)),
  command: (cmd, data = {}) => app.post({ cmd, data }),
  /** Fills in what is done about a message, by its `url` or `type`. */
  on: {},
  waiting: new Map(),
  count: 0,
  /** Asks the app's server in the child's name; fails with what the server said. */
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

// Android tells the document, an iPhone the window.
document.addEventListener('message', hearApp)
window.addEventListener('message', hearApp)
