import { phone } from './phone'
import { vibrate } from './vibration'

test('a vibration takes from 1 ms to 1 second', () => {
  for (const ms of [0, -1, 0.5, Number.NaN, 45, 86_400_000]) vibrate(ms)
  expect(phone.vibrations).toEqual([45, 1000])
})
