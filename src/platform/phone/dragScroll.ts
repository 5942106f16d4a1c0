type Axis = 'x' | 'y'

/** A press that has moved less than this, in pixels, is still a tap. */
export const TAP_SLOP = 10
/** Momentum after release: the list travels its last speed times this many ms. */
const GLIDE = 250

const sides = {
  x: { offset: 'scrollLeft', edge: 'left', inner: 'scrollWidth', outer: 'clientWidth', overflow: 'overflowX' },
  y: { offset: 'scrollTop', edge: 'top', inner: 'scrollHeight', outer: 'clientHeight', overflow: 'overflowY' },
} as const

/** The element that a drag on `target` would scroll. Undefined if an input or an app gesture claims that axis. */
function scrollerOf(target: Element, axis: Axis) {
  const { inner, outer, overflow } = sides[axis]
  const { scrollingElement } = target.ownerDocument
  for (let element: Element | null = target; element; element = element.parentElement) {
    const style = getComputedStyle(element)
    if (
      element.matches('input, textarea') ||
      !['auto', 'manipulation', `pan-${axis}`].some((allowed) => style.touchAction.includes(allowed))
    )
      return undefined
    const isHostedPage = element === scrollingElement && element.ownerDocument !== document
    const mayScroll = isHostedPage || /auto|scroll/.test(style[overflow])
    if (mayScroll && element[inner] > element[outer] + 1) return element as HTMLElement
  }
  return undefined
}

/** Moves a list with the mouse, and lets it glide on, or snap to a page, when it is released. */
function startDrag(list: HTMLElement, axis: Axis, from: number) {
  const { offset, edge } = sides[axis]
  const start = list[offset]
  const { width, height } = list.getBoundingClientRect()
  /** How large the list is drawn, whichever way it is turned. */
  const scale = Math.sqrt((width * height) / (list.offsetWidth * list.offsetHeight))
  let last = { at: from, time: performance.now(), speed: 0 }
  // A list that snaps would jump from page to page under the mouse.
  const { scrollSnapType } = list.style
  list.style.scrollSnapType = 'none'

  return {
    axis,
    move(at: number) {
      const time = performance.now()
      last = { at, time, speed: (last.at - at) / scale / Math.max(time - last.time, 8) }
      list[offset] = start + (from - at) / scale
    },
    release() {
      const released = list[offset]
      const isAtRest = performance.now() - last.time > 100
      const glide = isAtRest ? 0 : last.speed * GLIDE
      // Jump to the glide's end with snapping on, to read the snapped offset; then scroll there smoothly.
      list.style.scrollSnapType = scrollSnapType
      list[offset] = released + glide
      const end = list[offset]
      list.style.scrollSnapType = 'none'
      list[offset] = released
      const restore = () => {
        list.style.scrollSnapType = scrollSnapType
      }
      if (end === released) return restore()
      list.addEventListener('scrollend', restore, { once: true })
      // Not `scrollTo`, which React Native's lists replace by their own, with other arguments.
      requestAnimationFrame(() => list.scroll({ [edge]: end, behavior: 'smooth' }))
    },
  }
}

/** Makes a document's lists scroll by mouse drag. `isTurned`: whether the content is rotated by 90 degrees. */
export function scrollByDragging(page: Document, isTurned: () => boolean) {
  const placeOf = ({ clientX, clientY }: PointerEvent) =>
    isTurned() ? { x: clientY, y: -clientX } : { x: clientX, y: clientY }
  let press: { target: Element; x: number; y: number } | undefined
  let drag: ReturnType<typeof startDrag> | undefined

  const down = (event: PointerEvent) => {
    const isDrag = event.pointerType === 'mouse' && event.button === 0
    press = isDrag ? { target: event.target as Element, ...placeOf(event) } : undefined
  }
  const move = (event: PointerEvent) => {
    const place = placeOf(event)
    if (press && Math.hypot(place.x - press.x, place.y - press.y) > TAP_SLOP) {
      const axis = Math.abs(place.x - press.x) > Math.abs(place.y - press.y) ? 'x' : 'y'
      const list = scrollerOf(press.target, axis)
      drag = list && startDrag(list, axis, press[axis])
      press = undefined
    }
    drag?.move(place[drag.axis])
  }
  const up = () => {
    drag?.release()
    press = undefined
    drag = undefined
  }

  page.addEventListener('pointerdown', down, true)
  page.addEventListener('pointermove', move, true)
  page.addEventListener('pointerup', up, true)
  page.addEventListener('pointercancel', up, true)
}
