import { useEffect } from 'react'
import { knowledgeMapApi } from '@/core/api'
import { useGet } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { selectKnowledgeList, setKnowledgeList, store, useAppSelector } from '@/core/store'

/** A unit's knowledge points. Returns the store's previous list until the response arrives. */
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

/** The unit's last practised point. Report screens refresh it through `updateLastZsd`, even after the map unmounts. */
export function useLastPractised(unitid: number) {
  const { term, publisher } = useBook()
  const params = { semester: term, unitId: unitid, publisher }
  const [record, status] = useGet(knowledgeMapApi.getLatestPractice, params)

  return { lastName: record?.knowledge_name ?? '', isLoading: status === 'fetching' }
}
