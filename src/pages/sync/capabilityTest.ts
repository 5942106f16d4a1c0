/*
 * Reads a unit's summary from the server, turns it into plain display values and opens the
 * capability test it names. The test id found by useCapability travels in its result to
 * openCapabilityTest, which passes it on to the test page.
 */
import { type SyncUnit, syncLearnApi, type UnitSummary } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { termPosition, useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { dataOf } from './dataOf'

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

/** The rating of a unit, and the capability test that yields it. */
export function useCapability(unit?: SyncUnit) {
  // The 0 merely completes the fields while no unit is known; enabled is false then.
  const fields = { ...termPosition(useBook()), unit_number: unit?.number ?? 0 }
  return useRequest(
    [syncLearnApi.getUnitSummary2, fields],
    async () => capabilityOf(dataOf(await syncLearnApi.getUnitSummary2(fields))),
    {
      onFocus: true,
      enabled: unit !== undefined,
    },
  )
}

export function openCapabilityTest(unit: SyncUnit | undefined, { testId: name_id }: Capability, star_num?: number) {
  // A summary may name no test, and then the call does nothing.
  if (!name_id) return
  const test = { name_id, do_type: CAPABILITY_TEST, new_test: true, start_id: 0 }
  navigate('webContentVideo', { ...test, unit_name: unit?.name, star_num })
}
