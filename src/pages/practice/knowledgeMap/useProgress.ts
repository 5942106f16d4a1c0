import { knowledgeMapApi } from '@/core/api'
import { useGet } from '@/core/api/useRequest'
import { useBook } from '@/core/learning/useBook'
import { useFocusedEffect } from '@/core/navigation'
import { useTermProgress } from '../useTermProgress'

/**
 * A unit's knowledge points, refetched on each focus, with the name of the one practised last. Reports refetch that
 * name through `updateLastZsd`, also while the map lies beneath them.
 */
export function useProgress(unitid: number) {
  const { term, publisher } = useBook()
  const progress = useTermProgress()
  const [last, status] = useGet(knowledgeMapApi.getLatestPractice, { semester: term, unitId: unitid, publisher })
  const isLocating = last === undefined && status === 'fetching'

  useFocusedEffect(() => {
    progress.reload()
  }, [term, publisher])

  const points = progress.data && (progress.data[unitid - 1]?.zsds ?? [])
  return {
    // The map opens at the point practised last, so it waits for that name too.
    request: { ...progress, data: isLocating ? undefined : points, isFetching: progress.isFetching || isLocating },
    lastName: last?.knowledge_name ?? '',
  }
}
