import { hd, scaleSize } from '@/core/style/scaling'

export const SECTION_NAMES = ['课程介绍', '课程体系', '内容特色', '购买须知']

export const PICTURE_HEIGHT = hd(510, 729)
const TITLE_HEIGHT = 155

/** The page's sections are not measured: their offsets come from design heights. */
type Layout = {
  hasBanners: boolean
  /** Of the first three sections. */
  pictureCounts: number[]
}

const top = scaleSize(766) - scaleSize(110)
const bannerShift = ({ hasBanners }: Layout) => (hasBanners ? 1 : -1) * scaleSize(128)
const picturesBefore = (section: number, { pictureCounts }: Layout) =>
  scaleSize(PICTURE_HEIGHT) * pictureCounts.slice(0, section).reduce((sum, count) => sum + count, 0)

/** Where a tap on a section's tab scrolls to. */
export const offsetOf = (section: number, layout: Layout) =>
  top + bannerShift(layout) + picturesBefore(section, layout) + (section > 0 ? scaleSize(TITLE_HEIGHT * section) : 0)

/** The section whose tab is active at a scroll offset. */
export function sectionAt(offset: number, layout: Layout) {
  if (offset >= top + bannerShift(layout) + picturesBefore(3, layout)) return 3
  return [2, 1].find((section) => offset >= top + picturesBefore(section, layout)) ?? 0
}

export const showsFloatingButton = (offset: number) => offset >= scaleSize(430)

export const daysLeftOf = (expiration: unknown) =>
  Math.max(0, Math.floor((Number.parseInt(String(expiration), 10) || 0) / 86_400_000))
