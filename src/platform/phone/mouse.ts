// The mouse plays the finger, in the app and in the hosted pages of its own origin.
import { scrollByDragging, TAP_SLOP } from './dragScroll'
import { isPictureTurned } from './picture'

const PHONE_STYLE = 'html { user-select: none } * { scrollbar-width: none }'

/** A phone doesn't press what a finger was dragged over. */
function dropClicksAfterDrags(page: Document) {
  let down = { x: 0, y: 0 }
  const notePress = ({ clientX, clientY }: PointerEvent) => {
    down = { x: clientX, y: clientY }
  }
  const dropIfDragged = (event: MouseEvent) => {
    // Keys and scripts click too, without a pointer.
    const isPointer = event.detail > 0
    if (isPointer && Math.hypot(event.clientX - down.x, event.clientY - down.y) > TAP_SLOP) event.stopPropagation()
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

playFinger(document, isPictureTurned)
document.addEventListener(
  'load',
  ({ target }) => {
    // The browser hands a frame's events over in the frame's own, upright coordinates.
    if (target instanceof HTMLIFrameElement && target.contentDocument) playFinger(target.contentDocument, () => false)
  },
  true,
)
