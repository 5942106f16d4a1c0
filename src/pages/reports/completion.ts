import { useEffect, useState } from 'react'
import { type Completion, userApi } from '@/core/api'
import { selectUserInfo, useAppSelector } from '@/core/store'

type Place = { term: number; publisher: number; unitid?: number }

/** The part of the textbook that the child has just completed, or had completed before. */
export function completedPart(
  { semester_completion, unit_completion }: Partial<Completion>,
  { term, publisher, unitid }: Place,
) {
  if (semester_completion?.some((one) => one.semester === term && one.publisher === publisher)) return 'term'
  const isUnitDone = unit_completion?.some(
    (one) => one.term === term && one.publisher === publisher && one.num === unitid && one.status === 100,
  )
  return isUnitDone ? 'unit' : undefined
}

const PRAISE = 2000

/** Asks what is complete, and gives the AchieveModal its props. */
export function useCompletion(params: { practisetype?: number; unitid?: number }) {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const [completed, setCompleted] = useState<'term' | 'unit'>()
  const close = () => setCompleted(undefined)

  useEffect(() => {
    const { practisetype, unitid } = params
    if (practisetype === 1) return
    userApi
      .getCompletion()
      .then((completion) => {
        const part = completedPart(completion, { term, publisher, unitid })
        if (part) setCompleted(part)
        setTimeout(close, PRAISE)
      })
      .catch(() => {})
  }, [params, term, publisher])

  return { show: completed !== undefined, isTerm: completed === 'term', onBcakdropPress: close }
}
