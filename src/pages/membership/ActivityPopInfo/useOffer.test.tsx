import { act } from 'react-test-renderer'
import { vipActivityApi } from '@/core/api'
import { pass } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import { useOffer } from './useOffer'

const activity = { status: 100, price: 990, vip_id: 1, award_list: [] }

let page: ReturnType<typeof useOffer> | undefined
function Page() {
  page = useOffer()
  return null
}

test.each([
  ['is still loading', () => new Promise<never>(() => {}), 'ActivityPopInfo'],
  ['does not exist', async () => ({ detail: { code: 0, msg: '' } }), 'ActivityPopInfo'],
  ['has ended', async () => ({ ...activity, end_timestamp: Date.now() }), 'membership'],
])('presses on an offer that %s claim nothing, and close at most its own page', async (_, load, top) => {
  jest.useFakeTimers()
  jest.spyOn(vipActivityApi, 'getVipActivityInfo').mockImplementation(load)
  const receive = jest.spyOn(vipActivityApi, 'receiveVipReward')
  openScreens(['index', 'membership', 'ActivityPopInfo'], { ActivityPopInfo: Page })
  await pass(0)
  for (const press of ['buy', 'claim', 'claim'] as const) {
    act(() => page?.[press]())
    await pass(100)
  }
  for (let step = 0; step < 15; step++) await pass(100)
  expect(topScreen()[0]).toBe(top)
  expect(receive).not.toHaveBeenCalled()
})

test('a claim that is left under way is not sent again from the next page', async () => {
  jest.useFakeTimers()
  jest.spyOn(vipActivityApi, 'getVipActivityInfo').mockResolvedValue({ ...activity, end_timestamp: Date.now() + 1e6 })
  const receive = jest.spyOn(vipActivityApi, 'receiveVipReward').mockReturnValue(new Promise(() => {}))
  for (const _ of [1, 2]) {
    openScreens(['index', 'ActivityPopInfo'], { ActivityPopInfo: Page })
    await pass(0)
    act(() => page?.claim())
    await pass(0)
  }
  expect(page?.isClaiming).toBe(true)
  expect(receive).toHaveBeenCalledTimes(1)
})
