import { phone } from './phone'
import { getNowSystemName } from './storeKey'

beforeEach(() => phone.reset())

test.each([
  ['HUAWEI', 'HUAWEI'],
  ['HONOR', 'HUAWEI'],
  ['Redmi', 'Xiaomi'],
  ['Xiaomi', 'Xiaomi'],
  ['OPPO', 'OPPO'],
  ['vivo', 'VIVO'],
  ['samsung', 'QQ'],
  ['DOVRL', 'dovrel'],
  ['dovrl pad', 'dovrel'],
])('a %s is served by the store %s', async (brand, store) => {
  phone.brand = brand
  expect(await getNowSystemName(brand)).toBe(store)
})

test('a build of the tablet channel is served by that channel on any brand', async () => {
  phone.channel = 'dovrel'
  expect(await getNowSystemName('HUAWEI')).toBe('dovrel')
})
