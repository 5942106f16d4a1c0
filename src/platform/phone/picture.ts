import { TURN_EVENT } from './desk'
import { givenScreen } from './givenScreen'

const TURNED = 'width: 100vh; height: 100vw; transform: rotate(90deg) translateY(-100%); transform-origin: top left'

let isLandscape = false

/** Whether the root is rotated by CSS: the app is in landscape, but the window has stayed upright. */
export const isPictureTurned = () => isLandscape && !givenScreen && innerWidth <= innerHeight

export function turnPicture(toLandscape: boolean) {
  isLandscape = toLandscape
  frameElement?.dispatchEvent(new CustomEvent(TURN_EVENT, { detail: toLandscape }))
  lay()
}

function lay() {
  const root = document.getElementById('root')
  if (root) root.style.cssText = isPictureTurned() ? TURNED : ''
}

addEventListener('resize', lay)
