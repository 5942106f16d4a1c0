import { useEffect } from 'react'
import { knowledgeMapApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { termProgress } from '@/core/learning/termProgress'
import { useBook } from '@/core/learning/useBook'
import type { UserState } from '@/core/store'
import { listOf, textOf } from '@/core/utils/safe'

type LastStudy = UserState['lastStudyInfo']

/** What the child practised last: unit 0 and no name, if nothing was practised in this term. */
async function fetchLastStudy(semester: number, publisher: number): Promise<LastStudy> {
  const { q_num, knowledge_name } = await knowledgeMapApi.getLatestPractice({ semester, publisher })
  const unitid = Number.parseInt(textOf(q_num).split('-')[1] ?? '', 10) || 0
  return { unitid, knowledgeName: textOf(knowledge_name), semester }
}

/**
 * The cached progress of the child's textbook, by unit; reports refetch it. After each response, `onLastStudy` gets
 * what was practised last.
 */
export function useTermProgress(onLastStudy: (last: LastStudy) => void) {
  const book = useBook()
  const request = useCachedRequest(...termProgress(book))
  const progress = request.data?.data
  const isFresh = !request.isFetching && !request.hasFailed

  useEffect(() => {
    if (isFresh && progress) fetchLastStudy(progress.semester, book.publisher).then(onLastStudy, () => {})
  }, [isFresh, progress])

  // A reload shows the spinner again, so that no outdated count is on screen meanwhile.
  return { ...request, data: request.data && !request.isFetching ? listOf(progress?.units) : undefined }
}
