import { ActivityIndicator, ScrollView, Text } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { scaleSize } from '@/core/style/scaling'
import { LoadMoreScrollView } from './LoadMoreScrollView'

const VISIBLE = 600
const CONTENT = 2000
const NEAR = scaleSize(100)

const onLoading = jest.fn()
const onScroll = jest.fn()
const outFirst = jest.fn()
let list: ReactTestRenderer
let load: { done: () => void; fail: () => void }

const draw = (allLoaded = false) => <LoadMoreScrollView {...{ onLoading, onScroll, outFirst, allLoaded }} />
const scrollTo = (y: number, height = CONTENT) =>
  act(() =>
    list.root.findByType(ScrollView).props.onScroll({
      nativeEvent: { contentOffset: { y }, contentSize: { height }, layoutMeasurement: { height: VISIBLE } },
    }),
  )
const settle = (how: 'done' | 'fail') =>
  act(async () => {
    load[how]()
    await jest.runAllTimersAsync()
  })
const isLoading = () => list.root.findAllByType(ActivityIndicator).length > 0
const texts = () => list.root.findAllByType(Text).map((text) => text.props.children)

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  onLoading.mockImplementation(
    () =>
      new Promise<void>((done, fail) => {
        load = { done, fail: () => fail(new Error('offline')) }
      }),
  )
  act(() => {
    list = create(draw())
  })
})

test('loads once near the end, and suppresses onScroll until the load settles', async () => {
  scrollTo(CONTENT - VISIBLE - NEAR)
  expect(onLoading).not.toHaveBeenCalled()
  expect(onScroll).toHaveBeenCalledTimes(1)

  scrollTo(CONTENT - VISIBLE - NEAR + 1)
  expect(isLoading()).toBe(true)
  scrollTo(CONTENT - VISIBLE)
  scrollTo(0)
  expect(onLoading).toHaveBeenCalledTimes(1)
  expect(onScroll).toHaveBeenCalledTimes(1)
  expect(outFirst).toHaveBeenCalledTimes(2)

  await settle('done')
  expect(isLoading()).toBe(false)
  scrollTo(0)
  expect(outFirst.mock.lastCall?.[0]).toBe(false)
})

test('a failed load is retried when the user scrolls to the end again, not when the list shrinks', async () => {
  const spinner = 84
  scrollTo(CONTENT - VISIBLE)
  scrollTo(CONTENT - VISIBLE + spinner, CONTENT + spinner)
  await settle('fail')
  expect(isLoading()).toBe(false)

  scrollTo(CONTENT - VISIBLE)
  expect(onLoading).toHaveBeenCalledTimes(1)
  scrollTo(CONTENT / 2)
  scrollTo(CONTENT - VISIBLE)
  expect(onLoading).toHaveBeenCalledTimes(2)
})

test('a fully loaded list shows an end marker once scrolled', () => {
  act(() => list.update(draw(true)))
  expect(texts()).toEqual([])
  scrollTo(CONTENT - VISIBLE)
  expect(onLoading).not.toHaveBeenCalled()
  expect(texts()).toEqual(['我是有底线哒～'])
})
