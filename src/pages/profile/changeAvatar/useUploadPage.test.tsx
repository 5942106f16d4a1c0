/*
 * Tests the upload hook against a fake WebView that records each mounted page and the scripts run
 * in it. The tests play the page's part by calling the recorded onLoad, onError and onMessage.
 * Fake timers let them cross the 30 s limit without waiting.
 */
import { useImperativeHandle as mockUseImperativeHandle } from 'react'
import { act } from 'react-test-renderer'
import type { WebViewProps } from '@/platform/webView'
import { draw, pass } from '@/testing/onScreen'
import { useUploadPage } from './useUploadPage'

/** One entry for each page that was mounted, with the scripts that were run in it. */
const mockPages: { props: WebViewProps; scripts: string[] }[] = []

// Jest lifts this call above the imports and lets the factory use outer variables only if their
// names start with mock, hence the prefix on the hook and the array.
jest.mock('@/platform/webView', () => ({
  WebView: function MockWebView(props: WebViewProps) {
    // The empty dependency list gives one entry for each mount, so the array's length counts the
    // pages. The recorded props are those of the first render, which is enough because the hook's
    // handlers read refs.
    mockUseImperativeHandle(props.ref, () => {
      const scripts: string[] = []
      mockPages.push({ props, scripts })
      return { reload() {}, run() {}, post() {}, runScoped: ({ script }) => scripts.push(script) }
    }, [])
    return null
  },
}))

let upload: ReturnType<typeof useUploadPage>['upload']

function Host() {
  const uploader = useUploadPage()
  upload = uploader.upload
  return uploader.page
}

function start() {
  const done = jest.fn()
  act(() => void upload('QUJD', "it's.jpg").then(done))
  return done
}

const newest = () => mockPages.at(-1)?.props
/**
 * The message is sent as if from the page's own address unless a test passes another.
 */
const answer = (fname: string, from = newest()?.source.uri ?? '') =>
  newest()?.onMessage?.(JSON.stringify({ type: 'uploadSuccess', fname }), from)

beforeEach(async () => {
  jest.useFakeTimers()
  mockPages.length = 0
  await draw(<Host />)
})

test('the picture waits for the page to load, and only that site may answer', async () => {
  const done = start()
  expect(mockPages[0]?.scripts).toEqual([])
  newest()?.onLoad?.()
  expect(mockPages[0]?.scripts).toEqual([`uploadImg("QUJD", "it's.jpg")`])
  answer('foreign.jpg', 'https://other.example/')
  answer('stored.jpg')
  await pass(0)
  expect(done.mock.calls).toEqual([['stored.jpg']])
})

// The limit is exact: nothing happens at 29,999 ms, and one more millisecond ends the upload.
test('after 30 s the upload fails, and the next one gets a new page', async () => {
  newest()?.onLoad?.()
  const first = start()
  await pass(29_999)
  expect(first).not.toHaveBeenCalled()
  await pass(1)
  expect(first.mock.calls).toEqual([[undefined]])

  // The new page hasn't loaded when late.jpg arrives, so the second upload is not sent yet and the
  // answer is ignored. Each page ends up with one script.
  const second = start()
  answer('late.jpg')
  newest()?.onLoad?.()
  answer('second.jpg')
  await pass(0)
  expect(mockPages.map(({ scripts }) => scripts.length)).toEqual([1, 1])
  expect(second.mock.calls).toEqual([['second.jpg']])
})

// Starting an upload is what mounts the second page. Its failure settles the promise with no time
// passing on the clock.
test('a page that failed to load is loaded again, and a second failure ends the upload at once', async () => {
  newest()?.onError?.({})
  const done = start()
  expect(mockPages).toHaveLength(2)
  newest()?.onError?.({})
  await pass(0)
  expect(done.mock.calls).toEqual([[undefined]])
})
