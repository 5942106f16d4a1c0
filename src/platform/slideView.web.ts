import type { Component } from 'react'

/**
 * Plays a horizontal slide of the view over its present style, from one offset to another. In a browser Reanimated
 * would set the style, and so lay out and paint the page, for each frame.
 */
export function slideView(view: Component | null, from: number, to: number, duration: number) {
  const element = view as unknown as HTMLElement | null
  element?.animate?.(
    [from, to].map((x) => ({ transform: `translateX(${x}px)` })),
    { duration, easing: 'cubic-bezier(0.65, 0, 0.35, 1)' },
  )
}
