import { type SyncUnit, syncLearnApi, type UnitSummary } from '@/core/api'
import { termPosition, useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { useKeptRequest } from './useKeptRequest'

const CAPABILITY_TEST = 2103

const capabilityOf = ({ last_tests, score, level, comment }: UnitSummary) => ({
  testId: last_tests?.id,
  isTested: Boolean(last_tests?.is_finished),
  questionTypes: listOf(last_tests?.question?.types).map(({ type, num }) => ({ type, num: numberOf(num) })),
  prediction: numberOf(score?.prediction),
  improvedToday: numberOf(score?.improved_today),
  level: textOf(level),
  comment: textOf(comment),
})

export type Capability = ReturnType<typeof capabilityOf>

/** A unit's summary, requested again with each tree response, and a function that opens its capability test. */
export function useCapabilityTest(unit: SyncUnit | undefined, treeArrival: number) {
  const book = termPosition(useBook())
  const summary = useKeptRequest(unit && { ...book, unit_number: unit.number }, treeArrival, async (fields) => {
    const { data } = await syncLearnApi.getUnitSummary2(fields)
    return data && capabilityOf(data)
  })

  const openTest = (star_num?: number) => {
    // The summary on screen may still be the previous unit's.
    const name_id = summary.isCurrent ? summary.data?.testId : undefined
    if (unit && name_id) {
      const test = { name_id, do_type: CAPABILITY_TEST, new_test: true, start_id: 0 }
      navigate('webContentVideo', { ...test, unit_name: unit.name, star_num })
    } else if (summary.hasFailed) summary.reload()
  }

  return { summary, openTest }
}
