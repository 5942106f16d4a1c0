import { phone } from './phone'
import { onPushTap } from './push'

test('a module that tells nothing without a listener hears of each, and when it goes', () => {
  const calls: unknown[] = []
  phone.modules.Push = {
    addListener: (event: string) => calls.push(event),
    removeListeners: (count: number) => calls.push(count),
  }
  const heard = jest.fn()
  const stop = onPushTap(heard)
  phone.push({ page: 'home' })
  stop()
  expect(heard).toHaveBeenCalledWith({ page: 'home' })
  expect(calls).toEqual(['onPushTap', 1])
})
