/** In a browser, `overflow: hidden` can still be scrolled by focus or script; `clip` can't. */
export const clipped = 'clip' as 'hidden'
