import { activitiesApi } from '@/core/api'
import { store } from '@/core/store'
import { loadGameAddress } from './gameAddress'

test.each([
  ['https://game.cn/go/', 'https://game.cn/go/'],
  ['javascript:alert(1)', ''],
  ['file:///data/app', ''],
])('the raceurl %s gives the address %j', async (value, address) => {
  jest.spyOn(activitiesApi, 'getAbtest').mockResolvedValue({ data: { controls: [{ name: 'raceurl', value }] } })
  await loadGameAddress()
  expect(store.getState().user.gameBaseUrl).toBe(address)
})
