import { act } from 'react-test-renderer'
import { store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { EyeCareOverlay } from './EyeCareOverlay'

const MINUTE = 60_000
const isResting = () => store.getState().user.isEyecare

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  await draw(<EyeCareOverlay />)
})

test('each half-hour of use ends with a rest that says how long it was', async () => {
  for (const learned of ['30分钟', '1个小时', '1个小时30分钟', '2个小时']) {
    await pass(30 * MINUTE - 1)
    expect(isResting()).toBe(false)
    await pass(1)
    expect(isResting()).toBe(true)
    expect(shownText()).toContain(`\n${learned}\n`)
    // While it shows, nothing is counted.
    await pass(60 * MINUTE)
    await press('我知道了')
    expect([isResting(), shownText()]).toEqual([false, ''])
  }
})

test('time in the background does not count', async () => {
  await pass(20 * MINUTE)
  phone.background()
  await pass(60 * MINUTE)
  phone.foreground()
  await pass(5 * MINUTE)
  phone.background()
  phone.foreground()
  // The OS sometimes sends the same app state twice.
  phone.foreground()
  await pass(5 * MINUTE - 1)
  expect(isResting()).toBe(false)
  await pass(1)
  expect(isResting()).toBe(true)

  phone.background()
  await pass(60 * MINUTE)
  phone.foreground()
  expect(isResting()).toBe(true)
})

test('who comes back after hours has rested, whatever was counted before', async () => {
  const sleep = async () => {
    await act(async () => phone.background())
    await pass(600 * MINUTE)
    await act(async () => phone.foreground())
  }
  await pass(30 * MINUTE)
  await press('我知道了')
  await pass(29 * MINUTE)
  await sleep()
  await pass(30 * MINUTE - 1)
  expect(isResting()).toBe(false)
  await pass(1)
  expect(shownText()).toContain('\n30分钟\n')
  await sleep()
  expect([isResting(), shownText()]).toEqual([false, ''])
})
