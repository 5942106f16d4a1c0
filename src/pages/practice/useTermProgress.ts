import { useEffect } from 'react'
import { type SemesterKnowledgeProgress, userApi } from '@/core/api'
import { useGet } from '@/core/cache'
import { computeGradeAndUpdown } from '@/core/format'
import { selectUserInfo, type UserState, useAppSelector } from '@/core/store'

type LastStudy = UserState['lastStudyInfo']

/** The point that the child practised last. A child that has practised nothing has none. */
async function fetchLastStudy(semester: number, publisher: number): Promise<LastStudy | undefined> {
  const { q_num, knowledge_name = '' } = await userApi.getLastStudyInfo(semester, publisher)
  if (q_num) return { unitid: Number.parseInt(q_num.split('-')[1] ?? '', 10), knowledgeName: knowledge_name, semester }
}

/**
 * How far the child has come in the book of its term. Reports load it anew, for all who show it; each time that it has
 * come, `onLastStudy` hears what was practised last.
 */
export function useTermProgress(onLastStudy: (last: LastStudy) => void) {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const [body, status] = useGet<SemesterKnowledgeProgress>('ai/semester_knowledge_progress', {
    ...computeGradeAndUpdown(term),
    publisher: publisher || 0,
  })
  const progress = body?.data

  useEffect(() => {
    if (status !== 'done' || !progress) return
    fetchLastStudy(progress.semester, publisher).then(
      (last) => last && onLastStudy(last),
      () => {},
    )
  }, [status, progress])

  return { units: progress?.units ?? [], isLoading: status === 'fetching' }
}
