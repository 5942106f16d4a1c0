import { act, render } from '@testing-library/react-native'
import { createRef } from 'react'
import { AppState } from 'react-native'
import { Video } from './video'
import type { VideoHandle, VideoProps } from './videoProps'

/** Has the quirks of both systems: setting the rate starts playback (iOS), and the end doesn't stop it (Android). */
class FakePlayer {
  status = 'loading'
  duration = 0
  currentTime = 0
  playing = false
  preservesPitch = false
  rate = 1
  listeners = new Map<string, (payload?: object) => void>()

  set playbackRate(rate: number) {
    this.rate = rate
    this.playing = true
  }
  play() {
    this.playing = true
  }
  pause() {
    this.playing = false
  }
  addListener(name: string, listener: (payload?: object) => void) {
    this.listeners.set(name, listener)
    return { remove: () => this.listeners.delete(name) }
  }
}

let mockPlayer: FakePlayer
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer(_: string, setUp: (player: FakePlayer) => void) {
    setUp(mockPlayer)
    return mockPlayer
  },
}))

const handle = createRef<VideoHandle>()
const events = { onLoad: jest.fn(), onProgress: jest.fn(), onBuffer: jest.fn(), onEnd: jest.fn(), onError: jest.fn() }
const video = (props?: Partial<VideoProps>) => <Video ref={handle} uri="/a.mp4" paused={false} {...events} {...props} />
const emit = (name: string, payload?: object) => act(() => mockPlayer.listeners.get(name)?.(payload))

function load() {
  mockPlayer.duration = 60
  emit('sourceLoad', { duration: 60 })
  emit('statusChange', { status: 'readyToPlay' })
}

beforeEach(() => {
  mockPlayer = new FakePlayer()
  jest.clearAllMocks()
})

test('a seek waits for the load, which is reported once', () => {
  render(video({ rate: 0.8 }))
  handle.current?.seek(20)
  expect(mockPlayer).toMatchObject({ currentTime: 0, playing: false })
  load()
  expect(mockPlayer).toMatchObject({ currentTime: 20, playing: true, rate: 0.8, preservesPitch: true })
  expect(events.onLoad.mock.calls).toEqual([[60]])
})

test('a source that fails is not reported as loaded', () => {
  render(video())
  emit('statusChange', { status: 'error' })
  emit('sourceLoad', { duration: Number.NaN })
  expect(events.onError).toHaveBeenCalledTimes(1)
  expect(events.onLoad).not.toHaveBeenCalled()
  expect(mockPlayer.playing).toBe(false)
})

test('a load without a duration waits until the player is ready', () => {
  render(video())
  emit('sourceLoad', { duration: -9.2e15 })
  mockPlayer.duration = 60
  emit('statusChange', { status: 'readyToPlay' })
  expect(events.onLoad.mock.calls).toEqual([[60]])
})

test.each([
  ['readyToPlay', 'onLoad'],
  ['error', 'onError'],
] as const)('the status %s, reached before the listeners were attached, calls %s', (status, event) => {
  Object.assign(mockPlayer, { status, duration: 60 })
  render(video())
  expect(events[event]).toHaveBeenCalledTimes(1)
})

test('a paused video reports no progress, and a new rate does not start it', () => {
  const { rerender } = render(video())
  load()
  emit('timeUpdate', { currentTime: 1 })
  rerender(video({ paused: true }))
  rerender(video({ paused: true, rate: 1.2 }))
  emit('timeUpdate', { currentTime: 1.1 })
  expect(mockPlayer.playing).toBe(false)
  expect(events.onProgress.mock.calls).toEqual([[1]])
  rerender(video({ rate: 1.2 }))
  expect(mockPlayer).toMatchObject({ playing: true, rate: 1.2 })
})

test.each([
  [false, 60],
  [true, 0],
])('at the end (repeat: %s) it stands at %d s, and plays again from the start', (repeat, position) => {
  const { rerender } = render(video({ repeat }))
  load()
  mockPlayer.currentTime = 60
  emit('playToEnd')
  expect(events.onEnd).toHaveBeenCalledTimes(1)
  expect(mockPlayer).toMatchObject({ currentTime: position, playing: false })
  rerender(video({ repeat, paused: true }))
  rerender(video({ repeat }))
  expect(mockPlayer).toMatchObject({ currentTime: 0, playing: true })
})

test('the empty buffer at the end is not reported as a stall', () => {
  render(video())
  load()
  emit('statusChange', { status: 'loading' })
  expect(events.onBuffer).toHaveBeenLastCalledWith(true)
  emit('playToEnd')
  emit('statusChange', { status: 'loading' })
  expect(events.onBuffer).toHaveBeenLastCalledWith(false)
})

test('it pauses in the background and goes on in the foreground', () => {
  render(video())
  load()
  const onChange = jest.mocked(AppState.addEventListener).mock.lastCall?.[1]
  act(() => onChange?.('background'))
  expect(mockPlayer.playing).toBe(false)
  act(() => onChange?.('active'))
  expect(mockPlayer.playing).toBe(true)
})
