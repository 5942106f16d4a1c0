// Makes the mouse behave like touch, in the app and in same-origin hosted pages.
import { isDesk } from './desk'
import { scrollByDragging, TAP_SLOP } from './dragScroll'
import { isPictureTurned } from './picture'

const PHONE_STYLE = 'html { user-select: none } * { scrollbar-width: none }'

/** Suppresses the click that ends a drag, as a touch screen does. */
function dropClicksAfterDrags(page: Document) {
  let down: PointerEvent | undefined
  const notePress = (event: PointerEvent) => {
    down = event
  }
  const dropIfDragged = (event: MouseEvent) => {
    // Clicks from the keyboard or a script have no pointer position.
    if (!down || event.detail === 0) return
    const inPage = Math.hypot(event.clientX - down.clientX, event.clientY - down.clientY)
    // A hosted page that still slides in moves by itself, under a pointer that rests on the screen.
    const onScreen = Math.hypot(event.screenX - down.screenX, event.screenY - down.screenY)
    if (Math.min(inPage, onScreen) > TAP_SLOP) event.stopPropagation()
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
