import type { ZsdVideoChapter, ZsdVideoUnit } from '@/core/api'
import { unitLabel } from '@/core/learning/bookLabels'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Labels by list position; there are only twelve. */
export const unitNameList = Array.from({ length: 12 }, (_, index) => unitLabel(index + 1))
/** @public */
export const chapterLabelList = unitNameList.map((_, index) => `章节${index + 1}`)

/** `position` is the unit's place in the server's list: labels, the free chapter and scroll offsets go by it. */
export type Unit = ZsdVideoUnit & { position: number }

type Nullable<Record> = { [Field in keyof Record]?: Record[Field] | null } | null

/** A unit without `unitid` is left out, and the others keep their positions. A missing list is empty, a score 0. */
export function readUnits(units: Nullable<ZsdVideoUnit>[] | null | undefined): Unit[] {
  if (!Array.isArray(units)) return []
  return units.flatMap((unit, position) => {
    if (!unit?.unitid) return []
    const chats = listOf(unit.chats).map((chapter) => ({
      ...chapter,
      zsds: listOf(chapter.zsds).map((point) => ({ ...point, max_score: numberOf(point.max_score) })),
      videos: listOf(chapter.videos),
    }))
    return { unitid: unit.unitid, unitname: textOf(unit.unitname), chats, position }
  })
}

export const chapterTitle = (index: number, { chatname }: ZsdVideoChapter) =>
  [chapterLabelList[index], chatname].filter(Boolean).join(' \u00a0')

/** Non-members may open only the first chapter of the first unit. */
export const isOpen = (unit: number, chapter: number, isMember: boolean) => isMember || (unit === 0 && chapter === 0)

/** Heights of a chapter's parts in design units, shared by rendering and the scroll offset calculation. */
export const heights = { head: 80, firstRow: 200, nextRow: 206, toggle: 66, gap: 32 }

/** Total height of a chapter's rows; a collapsed chapter shows only the first. */
export const rowsHeight = (points: number, isExpanded: boolean) =>
  heights.firstRow + (isExpanded ? heights.nextRow * (points - 1) : 0)

function chapterHeight({ zsds }: ZsdVideoChapter, isExpanded: boolean) {
  const toggle = zsds.length > 1 ? heights.toggle : 0
  return heights.head + rowsHeight(zsds.length, isExpanded) + toggle + heights.gap
}

/** A point's chapter and row index in its unit; the last match if the name repeats. */
export function findLastStudyPoint({ chats }: ZsdVideoUnit, knowledgeName: string) {
  const chapter = chats.findLastIndex(({ zsds }) => zsds.some(({ name }) => name === knowledgeName))
  const point = chats[chapter]?.zsds.findLastIndex(({ name }) => name === knowledgeName) ?? 0
  return chapter < 0 ? undefined : { chapter, point }
}

/** The scroll offset that brings a point to the top of the list. Defaults to the first point. */
export function computeLocateOffset(
  { chats }: ZsdVideoUnit,
  { chapter, point } = { chapter: 0, point: 0 },
  isExpanded: (chapter: ZsdVideoChapter) => boolean,
) {
  if (chapter === 0 && point === 0) return 90
  const above = chats.slice(0, chapter).reduce((sum, one) => sum + chapterHeight(one, isExpanded(one)), 0)
  return above + heights.head + heights.nextRow * point
}
