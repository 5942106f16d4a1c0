// Makes the mouse behave like touch, in the app and in same-origin hosted pages.
import { isDesk } from './desk'
import { scrollByDragging, TAP_SLOP } from './dragScroll'
import { isPictureTurned } from './picture'

const PHONE_STYLE = 'html { user-select: none } * { scrollbar-width: none }'

/** Suppresses the click that ends a drag, as a touch screen does. */
function dropClicksAfterDrags(page: Document) {
  let down = { x: 0, y: 0 }
  // On the screen: a hosted page that still slides in moves by itself under a pointer that rests.
  const notePress = ({ screenX, screenY }: PointerEvent) => {
    down = { x: screenX, y: screenY }
  }
  const dropIfDragged = (event: MouseEvent) => {
    // Clicks from the keyboard or a script have no pointer position.
    const isPointer = event.detail > 0
    if (isPointer && Math.hypot(event.screenX - down.x, event.screenY - down.y) > TAP_SLOP) event.stopPropagation()
  }
  page.addEventListener('pointerdown', notePress, true)
  page.addEventListener('click', dropIfDragged, true)
}

function playFinger(page: Document, isTurned: () => boolean) {
  dropClicksAfterDrags(page)
  page.addEventListener('dragstart', (event) => event.preventDefault())
  page.head.append(Object.assign(page.createElement('style'), { textContent: PHONE_STYLE }))
  // A touch screen scrolls by itself.
  if (!matchMedia('(pointer: coarse)').matches) scrollByDragging(page, isTurned)
}

// Skip the page around the desk frame: the framed app installs these itself, and would get every drag twice.
if (!isDesk()) {
  playFinger(document, isPictureTurned)
  document.addEventListener(
    'load',
    ({ target }) => {
      // Events inside an iframe already use its own, unrotated coordinates.
      if (target instanceof HTMLIFrameElement && target.contentDocument) playFinger(target.contentDocument, () => false)
    },
    true,
  )
}
