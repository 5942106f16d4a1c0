import { TURN_EVENT } from './desk'

const TURNED = 'width: 100vh; height: 100vw; transform: rotate(90deg) translateY(-100%); transform-origin: top left'

/** The app reads its size once. */
const atStart = { width: innerWidth, height: innerHeight }
const isWide = () => innerWidth > innerHeight
const wasWide = isWide()
let isLandscape = false

/** An app that locks itself to landscape lies on its side in the window, until somebody turns the window too. */
export const isPictureTurned = () => isLandscape && isWide() === wasWide

export function turnPicture(toLandscape: boolean) {
  isLandscape = toLandscape
  frameElement?.dispatchEvent(new CustomEvent(TURN_EVENT, { detail: toLandscape }))
  lay()
}

/** An upright app whose window has been widened stands in the middle of it, whole. */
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
