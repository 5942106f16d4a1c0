/** Gives the view its own compositor layer, so that dragging it needs no repaint. */
export const movesOften = { willChange: 'transform' }
