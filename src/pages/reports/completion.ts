import { useIsFocused } from '@react-navigation/native'
import { useTimeout } from '@/components/hooks/useTimeout'
import { type Completion, userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useBook } from '@/core/learning/useBook'

type Place = { term: number; publisher: number; unitid?: number }

/** 'term' or 'unit' if that part of the textbook is complete, whether just now or earlier. */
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

const PRAISE_MS = 2000

/** The props of the AchieveModal, which praises a completed unit or term for two seconds, over this screen only. */
export function useCompletion({ practisetype, unitid }: { practisetype?: number; unitid?: number }) {
  const { term, publisher } = useBook()
  const isFocused = useIsFocused()
  const { data: praise, update } = useRequest(
    [userApi.getCompletion, term, publisher, unitid],
    async () => completedPart(await userApi.getCompletion(), { term, publisher, unitid }),
    { enabled: practisetype !== 1, staleTime: 'static' },
  )
  const close = () => update(() => undefined)
  const show = praise !== undefined && isFocused

  useTimeout(show, PRAISE_MS, close)

  return { show, isTerm: praise === 'term', onBcakdropPress: close }
}
