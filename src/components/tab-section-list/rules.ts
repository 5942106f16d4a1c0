/** A section becomes active this many layout units before its top reaches the list's. */
const LEAD = 18

export const sectionTop = (heights: readonly number[], index: number) =>
  heights.slice(0, index).reduce((sum, height) => sum + height, 0)

/** The section at the top of the list; the first one while the sections are not measured. */
export const sectionAt = (heights: readonly number[], offset: number) =>
  Math.max(
    heights.findIndex((_, index) => sectionTop(heights, index + 1) - LEAD >= offset),
    0,
  )
