import { TURN_EVENT } from './desk'

const TURNED = 'width: 100vh; height: 100vw; transform: rotate(90deg) translateY(-100%); transform-origin: top left'

/** The window size at launch, which the app's layout is fixed to. */
const atStart = { width: innerWidth, height: innerHeight }
const isWide = () => innerWidth > innerHeight
const wasWide = isWide()
let isLandscape = false

/** Whether the root is rotated by CSS: the app is in landscape, but the window has kept its original orientation. */
export const isPictureTurned = () => isLandscape && isWide() === wasWide

export function turnPicture(toLandscape: boolean) {
  isLandscape = toLandscape
  frameElement?.dispatchEvent(new CustomEvent(TURN_EVENT, { detail: toLandscape }))
  lay()
}

/** CSS that centres a portrait app, scaled to fit, after its window has been resized to landscape. */
function centred() {
  const { width, height } = atStart
  if (isLandscape || wasWide || !isWide() || innerWidth <= width) return ''
  return `position: absolute; left: 50%; top: 50%; width: ${width}px; height: ${height}px;
    transform: translate(-50%, -50%) scale(${Math.min(innerHeight / height, 1)})`
}

function lay() {
  const root = document.getElementById('root')
  if (root) root.style.cssText = isPictureTurned() ? TURNED : centred()
}

addEventListener('resize', lay)
