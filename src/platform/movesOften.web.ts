/** The browser then moves what it has painted, instead of painting it anew for each frame. */
export const movesOften = { willChange: 'transform' }
