import { act, render, screen } from '@testing-library/react-native/pure'
import { useEffect } from 'react'
import { Dimensions, Platform, StyleSheet } from 'react-native'
import { SafeAreaFrameContext, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers()

const measured = (width: number, height: number) => ({ width, height, scale: 2, fontScale: 1 })
const setWindow = (width: number, height: number) =>
  Dimensions.set({ window: measured(width, height), screen: measured(1280, 800) })

// A tablet that is held sideways, and starts the app in half of its screen: the modules measure that.
setWindow(640, 800)
const { useGesture }: typeof import('@/platform/gesture') = require('@/platform/gesture')
const { lockOrientation }: typeof import('@/platform/orientation') = require('@/platform/orientation')
const { Stage }: typeof import('./Stage') = require('./Stage')

const BARS = { top: 24, right: 0, bottom: 56, left: 0 }

const [mounted, dragged] = [jest.fn(), jest.fn()]
let insets = BARS
let drag: ReturnType<ReturnType<typeof useGesture>['Pan']>

function App() {
  const Gesture = useGesture()
  drag = Gesture.Pan().onUpdate(({ translationX, x }) => dragged(translationX, x))
  insets = useSafeAreaInsets()
  useEffect(() => mounted(), [])
  return null
}

/** The size that the app is laid out for and how large it is drawn, or "full" where it fills the window. */
function look() {
  const { width, height, transform } = StyleSheet.flatten(screen.getByTestId('stage').props.style)
  return transform ? [width, height, transform[0].scale] : 'full'
}

/** The whole app, in what the system has laid out. */
const inFrame = (width: number, height: number) => (
  <SafeAreaFrameContext value={{ x: 0, y: 0, width, height }}>
    <SafeAreaInsetsContext value={BARS}>
      <Stage>
        <App />
      </Stage>
    </SafeAreaInsetsContext>
  </SafeAreaFrameContext>
)

/** On an iPhone, `Dimensions` may not hear of it. On Android, they are what counts, whatever a keyboard leaves of the frame. */
function turn(width: number, height: number) {
  if (Platform.OS === 'ios') screen.rerender(inFrame(width, height))
  else act(() => setWindow(width, height))
}
const lock = (to: 'portrait' | 'landscape') => act(() => lockOrientation(to))
const wait = () => act(() => jest.advanceTimersByTime(2000))

function dragBy(distance: number) {
  drag.handlers.onUpdate?.({ translationX: distance, x: 7 } as never)
  return dragged.mock.lastCall
}

beforeAll(() => void render(inFrame(640, 800)))
afterAll(() => expect(mounted).toHaveBeenCalledTimes(1))

test('the upright app stands whole between the bars, and fills an upright window', () => {
  expect([look(), insets.top]).toEqual([[800, 1280, 720 / 1280], 0])
  expect(dragBy(90)).toEqual([160, 7])
  turn(1280, 800)
  expect(look()).toEqual([800, 1280, 720 / 1280])
  turn(800, 1280)
  expect([look(), insets.top]).toEqual(['full', 24])
  expect(dragBy(90)).toEqual([90, 7])
})

test('a video fills a sideways window, and waits a moment for an upright one to be turned', () => {
  lock('landscape')
  expect(look()).toBe('full')
  turn(1280, 800)
  wait()
  expect(look()).toBe('full')

  lock('portrait')
  expect(look()).toBe('full')
  // This window stays as it is held.
  wait()
  expect(look()).toEqual([800, 1280, 720 / 1280])
  lock('landscape')
  expect(look()).toBe('full')
  lock('portrait')
  expect(look()).toEqual([800, 1280, 720 / 1280])
  turn(800, 1280)
  lock('landscape')
  expect(look()).toEqual([1280, 800, 800 / 1280])
})

test('a window that lies as a video needs it anyway is not expected to turn after it', () => {
  // This one has turned when it was asked, until somebody holds the tablet sideways.
  turn(1280, 800)
  lock('portrait')
  turn(800, 1280)
  wait()
  turn(1280, 800)
  for (let video = 0; video < 2; video++) {
    lock('landscape')
    wait()
    expect(look()).toBe('full')
    lock('portrait')
    expect(look()).toEqual([800, 1280, 720 / 1280])
    wait()
  }
})
