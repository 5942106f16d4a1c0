import { useEffect } from 'react'
import { type SemesterKnowledgeProgress, userApi } from '@/core/api'
import { useGet } from '@/core/api/cache'
import { termProgress } from '@/core/learning/termProgress'
import { selectUserInfo, type UserState, useAppSelector } from '@/core/store'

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
  const [body, status] = useGet<SemesterKnowledgeProgress>(...termProgress(user))
  const progress = body?.data

  useEffect(() => {
    if (status === 'done' && progress) fetchLastStudy(progress.semester, user.publisher).then(onLastStudy, () => {})
  }, [status, progress])

  return { units: progress?.units ?? [], isLoading: status === 'fetching' }
}
