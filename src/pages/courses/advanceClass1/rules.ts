const DESCRIPTION_LENGTH = 42
export const SWIPE = 20

export const cutDescription = (text: string) =>
  text.length > DESCRIPTION_LENGTH
    ? { text: `${text.slice(0, DESCRIPTION_LENGTH)}...`, isCut: true }
    : { text, isCut: false }

/** The lesson after a sideways swipe over `dx` layout units: one further at most. */
export function lessonAfterSwipe(index: number, dx: number, count: number) {
  const next = index - Math.sign(dx)
  return Math.abs(dx) > SWIPE && next >= 0 && next < count ? next : index
}
