import { useEffect } from 'react'
import { knowledgeMapApi } from '@/core/api'
import { useCacheDispatch, useGet } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { updateLastZsd } from '@/core/ports/lists'
import { selectKnowledgeList, setKnowledgeList, store, useAppSelector } from '@/core/store'

/** The points of a unit. Until they are there, those that the last list has left. */
export function usePoints(unitid: number) {
  const book = gradePosition(useBook())
  const { data: points } = useRequest(
    ['points', book, unitid],
    async () => (await knowledgeMapApi.getSemesterKnowledgeProgress(book)).data.units[unitid - 1]?.zsds,
    { onFocus: true },
  )

  useEffect(() => {
    if (points) store.dispatch(setKnowledgeList(points))
  }, [points])

  return useAppSelector(selectKnowledgeList)
}

const LATEST = 'user/specified_semester_latest_practice_record'

/** The point of the unit that the child practised last. Reports load it anew, also when the map has gone. */
export function useLastPractised(unitid: number) {
  const { term, publisher } = useBook()
  const params = { semester: term, unitId: unitid, publisher }
  const [record, status] = useGet<{ knowledge_name?: string }>(LATEST, params)
  const reload = useCacheDispatch(LATEST, params)

  // Where two maps are open, the one that was drawn last gets it.
  useEffect(() => {
    updateLastZsd.is(reload)
  })

  return { lastName: record?.knowledge_name ?? '', isLoading: status === 'fetching' }
}
