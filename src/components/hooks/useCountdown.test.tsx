import { Text } from 'react-native'
import { draw, pass, shownText } from '@/testing/onScreen'
import { useCountdown } from './useCountdown'

type Props = { deadline?: number; isPaused?: boolean; roundsDown?: boolean; onEnd?: () => void }
const Seconds = ({ deadline, ...options }: Props) => <Text>{useCountdown(deadline, options) / 1000}</Text>

beforeEach(() => jest.useFakeTimers())

test('counts from its deadline, also after the app has slept, and ends once', async () => {
  const onEnd = jest.fn()
  await draw(<Seconds deadline={Date.now() + 60_000} onEnd={onEnd} />)
  await pass(1000)
  expect(shownText()).toBe('59')

  jest.setSystemTime(Date.now() + 56_000)
  await pass(1000)
  expect(shownText()).toBe('2')
  await pass(2000)
  expect([shownText(), onEnd.mock.calls.length]).toEqual(['0', 1])
  await pass(60_000)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test.each([
  { name: 'paused', left: 3000, isPaused: true, ends: 1 },
  { name: 'past its deadline', left: -1, ends: 1 },
  { name: 'a season away', left: 90 * 86_400_000, ends: 0 },
  { name: 'with an unreadable deadline', left: Number.NaN, ends: 0 },
])('$name it ends $ends times within five seconds', async ({ left, isPaused, ends }) => {
  const onEnd = jest.fn()
  await draw(<Seconds deadline={Date.now() + left} isPaused={isPaused} onEnd={onEnd} />)
  await pass(5000)
  expect(onEnd).toHaveBeenCalledTimes(ends)
  expect(shownText()).not.toBe('NaN')
})

test('a clock shows the whole seconds that are left', async () => {
  await draw(<Seconds deadline={Date.now() + 9600} roundsDown />)
  expect(shownText()).toBe('9')
  await pass(601)
  expect(shownText()).toBe('8')
  await pass(8000)
  expect(shownText()).toBe('0')
})
