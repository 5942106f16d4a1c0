import { phone } from './phone'
import { onPushTap } from './push'

test('the native module is notified when a listener is added and removed', () => {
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
