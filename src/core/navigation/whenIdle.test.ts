import { noteScroll, setMoving, whenAtRest, whenIdle } from './whenIdle'

beforeEach(() => {
  jest.useFakeTimers()
})

test('work waits for a transition, also for one that begins while it waits for idle time', () => {
  const work = jest.fn()
  whenIdle(work)
  setMoving('unitList', true)
  jest.advanceTimersByTime(100)
  expect(work).not.toHaveBeenCalled()
  setMoving('unitList', false)
  jest.advanceTimersByTime(0)
  expect(work).toHaveBeenCalledTimes(1)
})

test('work that nobody waits for is put off until the lists have come to rest, and can be cancelled until then', () => {
  const [work, cancelled] = [jest.fn(), jest.fn()]
  whenAtRest(work)
  const cancel = whenAtRest(cancelled)
  for (let scrolled = 0; scrolled < 1500; scrolled += 100) {
    noteScroll()
    jest.advanceTimersByTime(100)
  }
  expect(work).not.toHaveBeenCalled()
  cancel()
  jest.advanceTimersByTime(600)
  expect(work).toHaveBeenCalledTimes(1)
  expect(cancelled).not.toHaveBeenCalled()
})
