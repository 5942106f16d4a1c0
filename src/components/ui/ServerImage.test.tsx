import { Image } from 'expo-image'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { noteSuccess, waitAfterFailure } from '@/core/utils/backoff'
import { ServerImage } from './ServerImage'

const SECOND = 1000
let screen: ReactTestRenderer

/** The image that is mounted. An attempt needs a new one. */
const image = () => screen.root.findByType(Image)
const end = (event: 'onError' | 'onLoad') => act(() => image().props[event]?.({}))
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** Whether a new attempt has begun since the last one failed. */
function failAnd(then: () => unknown) {
  const before = image().instance ?? image()
  end('onError')
  then()
  return (image().instance ?? image()) !== before
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(Math, 'random').mockReturnValue(0.5)
  act(() => {
    screen = create(<ServerImage source="https://a.example/1.png" />)
  })
})
afterEach(() => act(() => screen.unmount()))

test('a picture that fails is requested again, less and less often', () => {
  expect(failAnd(() => pass(9 * SECOND))).toBe(false)
  pass(SECOND)
  expect(failAnd(() => pass(19 * SECOND))).toBe(false)
  expect(failAnd(() => pass(40 * SECOND))).toBe(true)
  end('onLoad')
  expect(failAnd(() => pass(10 * SECOND))).toBe(true)
})

test.each([
  ['the network returns', () => window.dispatchEvent(new Event('online'))],
  [
    'the server is back',
    () => {
      const other = {}
      waitAfterFailure(other)
      noteSuccess(other)
    },
  ],
])('it is requested at once when %s', (_, event) => {
  expect(failAnd(() => act(event))).toBe(true)
})
