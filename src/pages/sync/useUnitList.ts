import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import { track } from '@/analytics/events'
import type { SyncId } from '@/core/api'
import { useFirstOfVisit } from '@/core/api/useFirstOfVisit'
import { whenIdle } from '@/core/navigation/whenIdle'
import { ToastCustom } from '@/core/ports/toast'
import { partAt, partsOf, type Tree } from './tree'

/** In layout units. */
const NEAR = 30
/** A unit that was just switched to has laid out by then. */
const LAYOUT_TIME = 150

export const trackListPress = (按钮名称: string, more = {}) => track('列表页-按钮点击', { 按钮名称, ...more })

/** A scrolling list of one unit's parts. Each visit starts at the unit that was studied last. */
export function useUnitList(tree?: Tree) {
  const visit = useFirstOfVisit(tree)
  const [choice, setChoice] = useState<{ visit?: Tree; index: number }>()
  const list = useRef<ScrollView>(null)
  const offset = useRef(0)
  const tops = useRef(new Map<SyncId, number>())

  const units = tree?.units ?? []
  const lastIndex = Math.max(tree?.last.unit_index ?? 0, 0)
  const unitIndex = choice && choice.visit === visit ? choice.index : lastIndex
  const lastStudied = tree && partAt(units, tree.last)

  // A list that is mounted anew starts at the top.
  const attachList = (view: ScrollView | null) => {
    list.current = view
    offset.current = 0
  }

  const scrollTo = (y: number, animated: boolean) => {
    list.current?.scrollTo({ y, animated })
    offset.current = y
  }

  const continueLearning = () => {
    if (!lastStudied) return
    trackListPress('继续学习瞄点')
    const from = unitIndex === lastIndex ? offset.current : undefined
    setChoice({ visit, index: lastIndex })
    const jump = () => {
      if (!list.current) return
      const target = tops.current.get(lastStudied.part.id) ?? 0
      if (from !== undefined && Math.abs(target - from) < NEAR) ToastCustom('您当前已经在上次学习处了噢~', 2000)
      else scrollTo(target, true)
    }
    whenIdle(() => setTimeout(jump, LAYOUT_TIME))
  }

  return {
    /** The tree with which the visit began. */
    visit,
    units,
    unitIndex,
    unit: units[unitIndex],
    parts: partsOf(units, unitIndex),
    lastIndex,
    lastStudied,
    scrollTo,
    continueLearning,
    showUnit(index: number) {
      if (index !== unitIndex) scrollTo(0, false)
      setChoice({ visit, index })
    },
    /** For a direct child of the list's content. */
    onPartLayout(id: SyncId, { nativeEvent }: LayoutChangeEvent) {
      tops.current.set(id, nativeEvent.layout.y)
    },
    attachList,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset.current = nativeEvent.contentOffset.y
    },
  }
}

export type UnitList = ReturnType<typeof useUnitList>
