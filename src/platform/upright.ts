type Size = { width: number; height: number }

/** The size of a screen that is held upright. */
export const upright = ({ width, height }: Size): Size => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
})
