import { act } from 'react-test-renderer'
import { back, navigate } from '@/core/navigation'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { useFirstOfVisit, useNewAtVisit } from './useFirstOfVisit'
import { useRequest } from './useRequest'

beforeEach(() => jest.useFakeTimers())

test('of each visit only the first response counts', async () => {
  let loads = 0
  let shown: number | undefined
  let reload = () => {}
  function Page() {
    const request = useRequest([[]], async () => ++loads, { onFocus: true })
    reload = request.reload
    shown = useFirstOfVisit(request.data)
    return null
  }
  openScreens(['unitList'], { unitList: Page })
  await pass(600)
  expect(shown).toBe(1)
  await act(async () => reload())
  await pass(0)
  expect([loads, shown]).toEqual([2, 1])

  act(() => navigate('knowledgeMap', { unitid: 1 }))
  await pass(600)
  act(back)
  await pass(600)
  expect([loads, shown]).toEqual([3, 3])
  await act(async () => reload())
  await pass(0)
  expect([loads, shown]).toEqual([4, 3])
})

test('only a return to the screen hides what is being reloaded', async () => {
  let loads = 0
  let shown: number | undefined
  let reload = () => {}
  function Page() {
    const request = useRequest([[]], () => new Promise<number>((done) => setTimeout(done, 100, ++loads)), {
      onFocus: true,
    })
    reload = request.reload
    shown = useNewAtVisit(request).data
    return null
  }
  openScreens(['unitList'], { unitList: Page })
  await pass(600)
  act(() => void reload())
  await pass(50)
  expect([loads, shown]).toEqual([2, 1])
  await pass(600)

  act(() => navigate('knowledgeMap', { unitid: 1 }))
  await pass(600)
  act(back)
  await pass(50)
  expect([loads, shown]).toEqual([3, undefined])
  await pass(600)
  expect(shown).toBe(3)
})
