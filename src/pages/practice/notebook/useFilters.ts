import { useEffect, useRef, useState } from 'react'
import { useFocusedEffect } from '@/core/navigation'
import type { Status } from './rules'

/** Where a notebook's status tab starts, and what it returns to on each later focus. */
export type StatusMemory = { initial: Status; save?: (status: Status) => void; restore?: () => Promise<Status> }

type Choice = {
  status: Status
  /** A `date_month`; empty for all months. */
  month: string
  monthText: string
  cause: 'focus' | 'picker' | 'press'
}

const ON_FOCUS = { month: '', monthText: '日期选择', cause: 'focus' } as const

/** `turn` counts the choices, so that making the same one again also loads the first page. */
export function useFilters({ initial, save, restore }: StatusMemory) {
  const [filters, setFilters] = useState<Choice & { turn: number }>({ ...ON_FOCUS, status: initial, turn: 0 })
  const choose = (choice: Partial<Choice>) =>
    setFilters((before) => ({ ...before, cause: 'press', ...choice, turn: before.turn + 1 }))

  useEffect(() => {
    save?.(filters.status)
  }, [filters, save])

  const hasOpened = useRef(false)
  useFocusedEffect(() => {
    const isReturn = hasOpened.current
    hasOpened.current = true
    if (!isReturn) return
    const restored = restore?.() ?? Promise.resolve(initial)
    restored.then(
      // Without a month the choice stays, and with it the place in the list.
      (status) => setFilters((before) => (before.month ? { ...ON_FOCUS, status, turn: before.turn + 1 } : before)),
      () => {},
    )
  }, [])

  return [filters, choose] as const
}
