import { act, create } from 'react-test-renderer'
import { useTimeout } from './useTimeout'

function Timer({ trigger, onTimeout }: { trigger: unknown; onTimeout: () => void }) {
  useTimeout(trigger, 100, onTimeout)
  return null
}

// One render every 60 ms. `fired` lists the renders whose callback ran.
test.each([
  { name: 'a re-render keeps the timer, and the latest callback runs', triggers: [0, 0, 0, 0], fired: [1] },
  { name: 'a new trigger restarts the timer', triggers: [1, 2, 2], fired: [2] },
  { name: 'false cancels the timer', triggers: [true, false, false], fired: [] },
  { name: 'undefined starts no timer', triggers: [undefined, undefined], fired: [] },
])('$name', ({ triggers, fired }) => {
  jest.useFakeTimers()
  const calls: number[] = []
  let screen: ReturnType<typeof create> | undefined
  for (const [index, trigger] of triggers.entries()) {
    const timer = <Timer trigger={trigger} onTimeout={() => calls.push(index)} />
    act(() => {
      if (screen) screen.update(timer)
      else screen = create(timer)
    })
    act(() => jest.advanceTimersByTime(60))
  }
  expect(calls).toEqual(fired)
})
