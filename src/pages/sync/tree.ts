import type { ExerciseProgress, SyncChapter, SyncId, SyncPart, SyncTest, SyncUnit, SyncUnitTree } from '@/core/api'
import { unitLabel as labelOfNumber, NUMERALS } from '@/core/learning/bookLabels'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Indices into the filtered lists of one tree; -1 is unset. */
export type Position = { unit_index: number; chapter_index: number; part_index: number }

/** `last` is where the child studied last. It is unset from the first level that the tree doesn't hold. */
export type Tree = { units: SyncUnit[]; last: Position }

export const NO_POSITION: Position = { unit_index: -1, chapter_index: -1, part_index: -1 }

export const startOfUnit = (unit_index: number): Position => ({ unit_index, chapter_index: 0, part_index: 0 })

/** By the unit's number, 1 to 16. */
export const unitNameList: Partial<Record<number, string>> = Object.fromEntries(
  NUMERALS.map((_, index) => [index + 1, labelOfNumber(index + 1)]),
)

export const FIRST_UNIT = '第一单元'

/** A part that lacks one of the counts is not known to be empty. */
const isEmpty = ({ video_num, timu_num }: SyncPart) => video_num === 0 && timu_num === 0

const named = <Item extends { name: string }>(item: Item) => ({ ...item, name: textOf(item.name) })

const chaptersOf = (unit: SyncUnit) =>
  listOf(unit.chapters)
    .map((chapter) => ({
      ...named(chapter),
      parts: listOf(chapter.parts)
        .filter((part) => !isEmpty(part))
        .map(named),
    }))
    .filter(({ parts }) => parts.length > 0)

const indexOf = (list: { number: number }[] = [], wanted?: number) =>
  wanted === undefined ? -1 : list.findIndex(({ number }) => number === wanted)

/** A copy of the response without empty parts, chapters and units, the units sorted by their number. */
export function treeOf(response: SyncUnitTree): Tree {
  const units = listOf(response.units)
    .map((unit) => ({ ...named(unit), chapters: chaptersOf(unit), tests: unit.tests ? listOf(unit.tests) : undefined }))
    .filter(({ chapters }) => chapters.length > 0)
    .sort((one, other) => one.number - other.number)
  const unit_index = indexOf(units, response.last_unit_number)
  const chapters = units[unit_index]?.chapters
  const chapter_index = indexOf(chapters, response.last_chapter_number)
  const part_index = indexOf(chapters?.[chapter_index]?.parts, response.last_part_number)
  return { units, last: { unit_index, chapter_index, part_index } }
}

/** The last-studied position with 0 for each level that is unset. */
export const startingPosition = ({ last }: Tree): Position => ({
  unit_index: Math.max(last.unit_index, 0),
  chapter_index: Math.max(last.chapter_index, 0),
  part_index: Math.max(last.part_index, 0),
})

/** Empty for no unit, and for a `show_number` beyond the table. */
export const unitLabel = (unit?: SyncUnit) => (unit?.show_number ? unitNameList[unit.show_number] : unit?.name) ?? ''

export type PlacedPart = Position & {
  part: SyncPart
  chapter: SyncChapter
  /** Counts the unit's parts across its chapters, from 1. */
  runningNumber: number
  /** Its own name, else its chapter's, else its unit's. */
  name: string
  /** The name, with the part's place appended where several parts would share it. */
  label: string
}

export function partsOf(units: SyncUnit[], unit_index: number): PlacedPart[] {
  const unit = units[unit_index]
  return (unit?.chapters ?? [])
    .flatMap((chapter, chapter_index) =>
      chapter.parts.map((part, part_index) => {
        const name = part.name || chapter.name || unit?.name || ''
        const label = !part.name && chapter.parts.length > 1 ? `${name}${part_index + 1}` : name
        return { unit_index, chapter_index, part_index, part, chapter, name, label }
      }),
    )
    .map((placed, index) => ({ ...placed, runningNumber: index + 1 }))
}

export const positionOf = ({ unit_index, chapter_index, part_index }: Position): Position => ({
  unit_index,
  chapter_index,
  part_index,
})

export const isAt = (one: Position, other: Position) =>
  one.unit_index === other.unit_index &&
  one.chapter_index === other.chapter_index &&
  one.part_index === other.part_index

export const partAt = (units: SyncUnit[], position: Position) =>
  partsOf(units, position.unit_index).find((placed) => isAt(placed, position))

export const findPart = (units: SyncUnit[], id?: SyncId) =>
  id === undefined ? undefined : units.flatMap((_, index) => partsOf(units, index)).find(({ part }) => part.id === id)

/** The params with which a list opens a part page. */
export const partParams = (unit: SyncUnit, { part, unit_index, chapter_index, part_index }: PlacedPart) => ({
  来源: '同步学列表页',
  part_id: part.id,
  unit_name: unit.name,
  unit: unit_index + 1,
  chapter: chapter_index + 1,
  part: part_index + 1,
})

/** A test left part-way goes on where it stopped; any other starts at its first question. */
export const resumeAt = ({ start_id, timu_num }: SyncTest) => (numberOf(start_id) < timu_num ? numberOf(start_id) : 0)

export const exerciseName = (type: number) => (type === 1 ? '考点练习' : type === 2 ? '易错练习' : '难题挑战')

export const exercisesOf = (list?: ExerciseProgress[]): ExerciseProgress[] =>
  listOf(list).map((set) => ({
    ...set,
    all_q_num: numberOf(set.all_q_num),
    done_q_num: numberOf(set.done_q_num),
    wrong_q_num: numberOf(set.wrong_q_num),
  }))
