/*
 * Tests that responses arriving out of order, or too late, don't replace the stored points of the
 * unit on screen. Each request waits in a list until the test answers it by its number.
 */
import { act } from 'react-test-renderer'
import { knowledgeMapApi, type SemesterKnowledgeProgress } from '@/core/api'
import { back, navigate, setParams, useParams } from '@/core/navigation'
import { selectKnowledgeList, store } from '@/core/store'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { usePoints } from './useProgress'

const Points = () => {
  usePoints(useParams('knowledgeMap').unitid ?? 1)
  return null
}

test('a late response for another unit, or after the map has closed, changes nothing', async () => {
  jest.useFakeTimers()
  const coming: ((progress: SemesterKnowledgeProgress) => void)[] = []
  jest
    .spyOn(knowledgeMapApi, 'getSemesterKnowledgeProgress')
    .mockImplementation(() => new Promise((done) => coming.push(done)))
  // Each response holds both units, so the stored name shows which unit was picked: "减法" is unit
  // 2.
  const units = ['加法', '减法'].map((name) => ({ zsds: [{ name }] }))
  const answer = (request: number) => {
    coming[request]?.({ data: { units } } as SemesterKnowledgeProgress)
    return pass(0)
  }
  const shown = () => selectKnowledgeList(store.getState()).map(({ name }) => name)

  openScreens(['index'], { knowledgeMap: Points })
  act(() => navigate('knowledgeMap', { unitid: 1 }))
  act(() => setParams({ unitid: 2 }))
  await answer(1)
  // Request 0 was made for unit 1, which is no longer shown.
  await answer(0)
  expect(shown()).toEqual(['减法'])

  act(() => setParams({ unitid: 1 }))
  act(back)
  await answer(2)
  // Proves that a third request was made, so the check below isn't met merely for want of a
  // response.
  expect(coming).toHaveLength(3)
  expect(shown()).toEqual(['减法'])
})
