/**
 * The mouse plays the finger. A phone doesn't press what a finger was dragged over, drags no picture away, and a double
 * tap marks no text but where the app lets it.
 */
const STILL = 10

let down = { x: 0, y: 0 }

addEventListener(
  'pointerdown',
  ({ clientX, clientY }) => {
    down = { x: clientX, y: clientY }
  },
  true,
)

addEventListener(
  'click',
  (event) => {
    // Keys and scripts click too, without a pointer.
    const isPointer = event.detail > 0
    if (isPointer && Math.hypot(event.clientX - down.x, event.clientY - down.y) > STILL) event.stopPropagation()
  },
  true,
)

addEventListener('dragstart', (event) => event.preventDefault())

document.documentElement.style.userSelect = 'none'
