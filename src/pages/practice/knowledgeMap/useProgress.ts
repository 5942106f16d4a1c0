import { useEffect } from 'react'
import { knowledgeMapApi } from '@/core/api'
import { useCacheDispatch, useGet } from '@/core/api/cache'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { updateLastZsd } from '@/core/ports/lists'
import { selectKnowledgeList, selectUserInfo, setKnowledgeList, store, useAppSelector } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { takeAnswer } from '@/core/utils/takeAnswer'

/** The points of a unit. Until they are there, those that the last list has left. */
export function usePoints(unitid: number) {
  const { term, publisher } = useAppSelector(selectUserInfo)

  useFocusedEffect(() => {
    const book = { ...computeGradeAndUpdown(term), publisher }
    return takeAnswer(knowledgeMapApi.getSemesterKnowledgeProgress(book), ({ data }) => {
      const points = data.units[unitid - 1]?.zsds
      if (points) store.dispatch(setKnowledgeList(points))
    })
  }, [term, publisher, unitid])

  return useAppSelector(selectKnowledgeList)
}

const LATEST = 'user/specified_semester_latest_practice_record'

/** The point of the unit that the child practised last. Reports load it anew, also when the map has gone. */
export function useLastPractised(unitid: number) {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const params = { semester: term, unitId: unitid, publisher }
  const [record, status] = useGet<{ knowledge_name?: string }>(LATEST, params)
  const reload = useCacheDispatch(LATEST, params)

  // Where two maps are open, the one that was drawn last gets it.
  useEffect(() => {
    updateLastZsd.is(reload)
  })

  return { lastName: record?.knowledge_name ?? '', isLoading: status === 'fetching' }
}
