const byId = (id) => document.getElementById(id)

let asked = 0

/** Asks the app's servers through the app, in the user's name. */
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
      isLogin = next
      draw(next === 'true')
    },
  })
  draw(isLogin === 'true')
}

/** A copy of a template, with a text for each class that is named. */
function filled(template, texts) {
  const copy = byId(template).content.firstElementChild.cloneNode(true)
  for (const [name, text] of Object.entries(texts)) copy.querySelector(`.${name}`).textContent = text
  return copy
}
