import { useState } from 'react'
import { scaleSize } from '@/core/style/scaling'
import { useLastStudyInfo } from '../useLastStudyInfo'
import { isExpanded, keepExpanded, scrollOffsetMap } from './memory'
import { computeLocateOffset, findLastStudyPoint, type Unit } from './rules'

/** The active unit, the last practised point, and a function that scrolls to it. */
export function useLastStudy(units: Unit[]) {
  const [activeUnit, setActiveUnit] = useState(0)
  const [last, setLast] = useState({ unitid: 0, knowledgeName: '', semester: 0 })
  const [located, setLocated] = useState({ unit: 0, times: 0 })
  useLastStudyInfo(setLast)

  const locateLastStudy = () => {
    const index = units.findIndex(({ position }) => position === last.unitid - 1)
    const unit = units[index]
    if (!unit) return
    const place = findLastStudyPoint(unit, last.knowledgeName)
    const chapter = place && unit.chats[place.chapter]
    if (chapter) keepExpanded(unit, chapter, true)
    scrollOffsetMap[unit.position] = scaleSize(computeLocateOffset(unit, place, (one) => isExpanded(unit, one)))
    setActiveUnit(index)
    setLocated({ unit: index, times: located.times + 1 })
  }

  /** React key that changes when a unit is located, so that its page remounts at the stored scroll offset. */
  const pageKey = (index: number) => `${index} ${located.unit === index ? located.times : 0}`

  return { activeUnit, setActiveUnit, last, locateLastStudy, pageKey }
}
