/** So many presses in a row reach the phone before the browser leaves the page. */
const DEPTH = 5

/** The browser's back button calls `press` instead of leaving the app. */
export function hearBrowserBack(press: () => void) {
  let depth = 0
  // Browsers skip history entries that were added without a touch, so each touch adds one.
  const addEntry = () => {
    if (depth < DEPTH) history.pushState({ depth: ++depth }, '')
  }
  addEventListener('pointerdown', addEntry, true)
  addEventListener('keydown', addEntry, true)
  addEventListener('popstate', ({ state }) => {
    const isBack = (state?.depth ?? 0) < depth
    depth = state?.depth ?? 0
    if (isBack) press()
  })
}
