import type { ZsdVideoChapter, ZsdVideoUnit } from '@/core/api'
import { onNewSession } from '@/core/session/secrets'

/** The chapters that are expanded. They stay so as long as the app runs, or until the user logs out. @public */
export const memoUnitList = { memoExpandZsd: {} as Record<string, boolean | undefined> }

const keyOf = ({ unitname }: ZsdVideoUnit, { chatname }: ZsdVideoChapter) => `${unitname} ${chatname}`

export const isExpanded = (unit: ZsdVideoUnit, chapter: ZsdVideoChapter) =>
  memoUnitList.memoExpandZsd[keyOf(unit, chapter)] ?? false

export function keepExpanded(unit: ZsdVideoUnit, chapter: ZsdVideoChapter, isNow: boolean) {
  memoUnitList.memoExpandZsd[keyOf(unit, chapter)] = isNow
}

/** Each unit's scroll offset in layout units, by unit position. */
export const scrollOffsetMap: Record<number, number | undefined> = {}

onNewSession(() => {
  memoUnitList.memoExpandZsd = {}
  for (const place of Object.keys(scrollOffsetMap)) delete scrollOffsetMap[Number(place)]
})
