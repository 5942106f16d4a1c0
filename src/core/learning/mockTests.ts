import { knowledgeMapApi, mockTestApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { useBook } from './useBook'

/** The values of `evaluate_id`. `sprint` is the sprint paper of an odd term; an even term's is the final test. */
export const TestId = { unit: 1006, midTerm: 1007, final: 1008, sprint: 1021 } as const

export type UnitList = Awaited<ReturnType<typeof knowledgeMapApi.getAllUnitInfos>>

/** The cache entries that the mock-test list and the final sprint share. */
export function useTermTests() {
  const { publisher, term } = useBook()
  const units = useCachedRequest(knowledgeMapApi.getAllUnitInfos, { publisher, term })
  const scores = useCachedRequest(mockTestApi.getHighestScores, { publisher, term })
  return { units, scores }
}
