// In a window that is wider than high, the page shows a phone-sized frame, and the app runs inside that frame.
// The app sees an ordinary upright phone; the browser maps the mouse through the frame's scale and rotation.
import { givenScreen } from './givenScreen'

const PHONE = { width: 375, height: 812 }
const BEZEL = 10
/** Minimum space around the frame, in pixels. */
const MARGIN = 12
const LARGEST_SCALE = 1.25

const DESK =
  'position: fixed; inset: 0; margin: 0; overflow: clip; background: linear-gradient(160deg, #EAF7FF, #BFE6FF)'
const FRAME = `position: absolute; left: 50%; top: 50%; width: ${PHONE.width}px; height: ${PHONE.height}px;
  border: ${BEZEL}px solid #1B2A41; border-radius: 28px; background: #EAF7FF; box-shadow: 0 0 48px #0B4A7544;
  transition: transform 0.3s`

/** Sent to the frame by the app inside it. `detail` says whether the app is in landscape. */
export const TURN_EVENT = 'phoneturn'

export const isDesk = () => innerWidth > innerHeight && !frameElement && !givenScreen

export function showDeskFrame() {
  const frame = document.createElement('iframe')
  let isLandscape = false

  const fit = () => {
    const [short, long] = [PHONE.width + 2 * BEZEL, PHONE.height + 2 * BEZEL]
    const [width, height] = isLandscape ? [long, short] : [short, long]
    const scale = Math.min((innerWidth - 2 * MARGIN) / width, (innerHeight - 2 * MARGIN) / height, LARGEST_SCALE)
    // The app rotates its root clockwise in landscape, so rotating the frame back shows it upright.
    frame.style.transform = `translate(-50%, -50%) scale(${scale}) rotate(${isLandscape ? -90 : 0}deg)`
  }

  // Some browsers refuse a frame whose address is its parent's.
  const address = new URL(location.href)
  address.searchParams.set('framed', '')
  Object.assign(frame, { title: document.title, src: address.href, onload: () => frame.focus() })
  frame.style.cssText = FRAME
  frame.addEventListener(TURN_EVENT, (event) => {
    isLandscape = (event as CustomEvent<boolean>).detail
    fit()
  })
  addEventListener('resize', fit)
  fit()
  document.body.style.cssText = DESK
  document.body.replaceChildren(frame)

  // Expose the framed app's `phone` to the outer page's console.
  Object.defineProperty(window, 'phone', { get: () => frame.contentWindow?.phone, configurable: true })
}
