import { useEffect } from 'react'
import { knowledgeMapApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useBook } from '@/core/learning/useBook'
import type { UserState } from '@/core/store'
import { textOf } from '@/core/utils/safe'

type LastStudy = UserState['lastStudyInfo']

/** Unit 0 and no name, if nothing was practised in this term. */
async function loadLastStudy(semester: number, publisher: number): Promise<LastStudy> {
  const { q_num, knowledge_name } = await knowledgeMapApi.getLatestPractice({ semester, publisher })
  const unitid = Number.parseInt(textOf(q_num).split('-')[1] ?? '', 10) || 0
  return { unitid, knowledgeName: textOf(knowledge_name), semester }
}

/** Tells `onLoad` at each visit what the child practised last in the current book. */
export function useLastStudyInfo(onLoad: (last: LastStudy) => void) {
  const { term, publisher } = useBook()
  const { data } = useRequest(
    [knowledgeMapApi.getLatestPractice, term, publisher],
    () => loadLastStudy(term, publisher),
    { onFocus: true },
  )
  useEffect(() => {
    if (data) onLoad(data)
  }, [data])
}
