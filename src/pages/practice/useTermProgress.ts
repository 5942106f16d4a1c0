import { useEffect } from 'react'
import { type SemesterKnowledgeProgress, userApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { termProgress } from '@/core/learning/termProgress'
import { selectUserInfo, type UserState, useAppSelector } from '@/core/store'
import { listOf } from '@/core/utils/safe'

type LastStudy = UserState['lastStudyInfo']

/** What the child practised last: unit 0 and no name, if it has practised nothing in this term. */
async function fetchLastStudy(semester: number, publisher: number): Promise<LastStudy> {
  const { q_num = '', knowledge_name = '' } = await userApi.getLastStudyInfo(semester, publisher)
  const unitid = Number.parseInt(q_num.split('-')[1] ?? '', 10) || 0
  return { unitid, knowledgeName: knowledge_name, semester }
}

/**
 * How far the child has come in the book of its term. Reports load it anew; each time that it has come, `onLastStudy`
 * hears what was practised last.
 */
export function useTermProgress(onLastStudy: (last: LastStudy) => void) {
  const user = useAppSelector(selectUserInfo)
  const request = useCachedRequest<SemesterKnowledgeProgress>(...termProgress(user))
  const progress = request.data?.data
  const isFresh = !request.isFetching && !request.hasFailed

  useEffect(() => {
    if (isFresh && progress) fetchLastStudy(progress.semester, user.publisher).then(onLastStudy, () => {})
  }, [isFresh, progress])

  const units = listOf(progress?.units)
  // A reload shows the spinner again, so that no outdated count is on screen meanwhile.
  return {
    ...request,
    data: request.data && !request.isFetching ? units : undefined,
    units,
    isLoading: request.isFetching,
  }
}
