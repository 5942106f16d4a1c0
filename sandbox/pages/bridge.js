const byId = (id) => document.getElementById(id)

let asked = 0

/** Sends an API request through the app, authenticated as the user. */
const ask = (type, url, params = {}) =>
  new Promise((done, fail) => {
    const key = `answer${++asked}`
    const hear = (text) => {
      const { code, resData } = JSON.parse(decodeURIComponent(text))
      if (code === 200) done(resData)
      else fail(resData)
    }
    if (window.sendRequest) {
      window[key] = hear
      sendRequest({ type, url, params, key, needString: true })
    } else sendByApp({ type, url, params: { ...params, key } }, hear)
  })

/** The app assigns `__isLogin__` anew when somebody logs in or out. */
function watchLogin(draw) {
  let isLogin = window.__isLogin__
  Object.defineProperty(window, '__isLogin__', {
    get: () => isLogin,
    set(next) {
      if (next === isLogin) return
      isLogin = next
      draw(next === 'true')
    },
  })
  draw(isLogin === 'true')
}

/** Clones a template and sets the text of each named class. */
function filled(template, texts) {
  const copy = byId(template).content.firstElementChild.cloneNode(true)
  for (const [name, text] of Object.entries(texts)) copy.querySelector(`.${name}`).textContent = text
  return copy
}
