/*
 * Runs the inline player inside a real navigation screen, with the video, the seek bar and the
 * requests mocked and the clock faked. The tests play the part of the native video by calling the
 * callbacks that the mock has captured, and leave and return to the page with `cover` and `back`.
 * What the player did is then read from the captured props, the seeks and the request bodies.
 */
import { useState } from 'react'
import { act } from 'react-test-renderer'
import { post, put } from '@/core/api/http'
import { back, navigationRef } from '@/core/navigation'
import { storage } from '@/core/storage'
import { phone } from '@/platform/phone'
import type { VideoProps } from '@/platform/videoProps'
import { syncPosition } from '@/player/storedPosition'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { SyncVideoPlayer, type SyncVideoPlayerProps } from './SyncVideoPlayer'

/**
 * Set again on each render, so it must be read afresh after an action and not kept in a local
 * variable. The "mock" prefix is required: Jest hoists `jest.mock` above the imports and lets its
 * factory use only outer variables named this way.
 */
let mockVideo: VideoProps
const mockSeek = jest.fn()
jest.mock('@/platform/video', () => ({
  Video(props: VideoProps) {
    mockVideo = props
    jest.requireActual('react').useImperativeHandle(props.ref, () => ({ seek: mockSeek }))
    return null
  },
}))
jest.mock('@/player/SeekBar', () => ({ SeekBar: () => null }))
jest.mock('@/core/api/http', () => ({
  ...jest.requireActual('@/core/api/http'),
  post: jest.fn(async () => ({})),
  put: jest.fn(async () => ({})),
}))
jest.useFakeTimers()

/**
 * Assigned while the page renders, so it can be used only after `open`.
 */
let change: (props: Partial<SyncVideoPlayerProps>) => void

/**
 * Changed props win over the given ones. Each change replaces the one before, so a prop left out
 * of it returns to its given value. The mocks are cleared after the mount, which drops the first
 * seek to 0, while a seek that waits for the stored position comes later and is counted.
 */
async function open(given: Partial<SyncVideoPlayerProps> = {}) {
  function Page() {
    const [changed, setChanged] = useState({})
    change = (props) => act(() => setChanged(props))
    return <SyncVideoPlayer id="a" uri="a.mp4" videoName="" type="" {...given} {...changed} />
  }
  const app = openScreens(['syncClassInfo'], { syncClassInfo: Page })
  jest.clearAllMocks()
  await pass(0)
  return app
}

const load = (duration: number) => act(() => mockVideo.onLoad(duration))
const progress = (seconds: number) => act(() => mockVideo.onProgress(seconds))
const cover = () => act(() => navigationRef.navigate('testingPoints'))
const reports = () => jest.mocked(post).mock.calls.map(([, body]) => body)

test('a switch reports the video that was left, and whatever leaves the page or the app the running total', async () => {
  await open({ partId: 7 })
  load(200)
  await pass(3000)
  progress(50)
  change({ id: 'b', uri: 'b.mp4' })
  load(200)
  await pass(2000)
  cover()
  // The page is covered during these 5 seconds, so they must not appear in the total.
  await pass(5000)
  act(back)
  await pass(1000)
  cover()
  act(back)
  await pass(1000)
  // The second move to the background sends nothing, because the total is still the 4 seconds
  // already reported.
  for (const change of [phone.background, phone.foreground, phone.background]) act(change)
  expect(reports()).toMatchObject([
    { name_id: 'a', part_id: 7, play_duration: 3, play_percentage: 25 },
    { name_id: 'b', play_duration: 2, play_percentage: 0 },
    { name_id: 'b', play_duration: 3, play_percentage: 0 },
    { name_id: 'b', play_duration: 4, play_percentage: 0 },
  ])
})

test('a video that never loads is not watched', async () => {
  const setIsPlaying = jest.fn()
  await open({ fromClass: true, setIsPlaying })
  // The player is meant to be playing here, but seconds count only once the duration is above 0.
  // The total stays 0, and a total of 0 is not reported.
  await pass(10_000)
  act(() => mockVideo.onError())
  await pass(10_000)
  expect(setIsPlaying).toHaveBeenLastCalledWith(false)
  cover()
  expect(reports()).toEqual([])
  expect(put).not.toHaveBeenCalled()
})

test('the task is marked once for each video, and not before its duration is known', async () => {
  await open({ fromClass: true })
  await pass(2000)
  load(10)
  await pass(6000)
  expect(put).not.toHaveBeenCalled()
  await pass(20_000)
  expect(jest.mocked(put).mock.calls).toEqual([
    ['task/progress/id/template', { template_id: 161, tasking_status: 100 }],
  ])
  // A new id resets both the count and the mark, so the second video earns its own request.
  change({ id: 'b', uri: 'b.mp4' })
  load(10)
  await pass(9000)
  expect(put).toHaveBeenCalledTimes(2)
})

test.each([
  ['a', false, 12, false],
  ['a', true, 12, true],
  ['other', false, 0, false],
])('a position stored for %s, firstPause %s: starts at %s, paused %s', async (id, firstPause, position, isPaused) => {
  await open()
  // Leaving the page stores a position and a play status of its own, so the values for the test
  // have to be saved after it.
  cover()
  syncPosition.save(id, 12)
  storage.save({ key: 'videoPlayStatus', data: true, expires: null })
  await open({ type: 'syncLearn', firstPause })
  expect(mockSeek.mock.calls).toEqual([[position]])
  expect(mockVideo.paused).toBe(isPaused)
})

test('a non-member is stopped at 30 seconds only where the page asks for it', async () => {
  const lockOf = (app: Awaited<ReturnType<typeof open>>) => app.root.findAllByProps({ buttonText: '了解更多详情' })
  const free = await open()
  progress(31)
  expect(lockOf(free)).toHaveLength(0)

  const cut = await open({ firstPause: true })
  act(() => cut.root.findByProps({ 'aria-label': '开始播放' }).props.onPress())
  // 29.9 and 30.2 lie on either side of the limit. The lock belongs to the id, so the change to
  // another video below removes it.
  progress(29.9)
  expect(mockVideo.paused).toBe(false)
  progress(30.2)
  expect([mockVideo.paused, lockOf(cut).length]).toEqual([true, 1])
  change({ id: 'b', uri: 'b.mp4' })
  expect(lockOf(cut)).toHaveLength(0)
})
