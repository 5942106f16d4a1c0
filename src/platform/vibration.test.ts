import { phone } from './phone'
import { vibrate } from './vibration'

test('durations below 1 ms are ignored', () => {
  for (const ms of [0, -1, 0.5, Number.NaN, 45]) vibrate(ms)
  expect(phone.vibrations).toEqual([45])
})
