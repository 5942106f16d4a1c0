const TURNED = 'width: 100vh; height: 100vw; transform: rotate(90deg) translateY(-100%); transform-origin: top left'

const isWide = () => innerWidth > innerHeight
const wasWide = isWide()
let isLandscape = false

/** An app that locks itself to landscape lies on its side in the window, until somebody turns the window too. */
export function turnPicture(toLandscape: boolean) {
  isLandscape = toLandscape
  lay()
}

function lay() {
  const root = document.getElementById('root')
  if (root) root.style.cssText = isLandscape && isWide() === wasWide ? TURNED : ''
}

addEventListener('resize', lay)
