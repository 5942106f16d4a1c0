/*
 * Checks how the ranking section deals with its web page: whose messages it accepts, what it does
 * when the page fails, and when it replaces the page. The tests feed the home data through
 * `setHomeResponses`, render a one-screen app and call the web view's props by hand, as the native
 * side would.
 */
import { act } from 'react-test-renderer'
import { rankListLoaded } from '@/core/ports/lists'
import { settings } from '@/core/settings'
import { WebView } from '@/platform/webView'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { createExposureTracker } from '../exposure'
import { WrongRanking } from './WrongRanking'
import { WrongRankListView } from './WrongRankListView'

test.each([
  [settings.questionOrigins.product, 1],
  ['https://stranger.test', 0],
])('a message from %s is heard %d times', (origin, times) => {
  // The listener is put in place before the page speaks, so that a call can be counted.
  const loaded = jest.fn()
  rankListLoaded.is(loaded)
  const Home = () => <WrongRankListView list={[{ question_id: 'q' }]} update={false} />
  const app = openScreens(['index'], {
    index: Home,
  })
  // The sender is given as a full page address and not a bare origin, so the host check has to
  // cope with a path.
  act(() => app.root.findByType(WebView).props.onMessage('{"type":"loaded"}', `${origin}/v2/`))
  expect(loaded).toHaveBeenCalledTimes(times)
})

test('a ranking whose page fails takes no room, and is tried again when the home is next shown', () => {
  const exposure = createExposureTracker()
  const Home = () => <WrongRanking setKey={() => {}} exposure={exposure} />
  setHomeResponses({ ranking: [{ question_id: 'q' }] })
  const app = openScreens(['index'], { index: Home })
  const views = () => app.root.findAllByType(WebView)
  const titles = () => app.root.findAllByProps({ title: '易错题排行榜' }).length
  // The title is only required to be present, since more than one node in the tree can carry the
  // same prop.
  expect([views().length, titles() > 0]).toEqual([1, true])
  act(() => views()[0]?.props.onError({ code: 502 }))
  expect([views().length, titles()]).toEqual([0, 0])
  // Showing the home turns `isShown` true, which makes the section's effect clear its failure and
  // mount the page again.
  act(() => void exposure.show())
  expect(views()).toHaveLength(1)
})

test('another list starts the page anew, and the same one doesn’t', () => {
  jest.useFakeTimers()
  const exposure = createExposureTracker()
  const Home = () => <WrongRanking setKey={() => {}} exposure={exposure} />
  // The second `act` runs the timers that are due at once, so the new data has reached the
  // components before the next check.
  const respond = (question_id: string, nums: number) => {
    act(() => setHomeResponses({ ranking: [{ question_id, nums }] }))
    act(() => jest.advanceTimersByTime(0))
  }
  respond('q', 1)
  const app = openScreens(['index'], { index: Home })
  const page = app.root.findByType(WebView)
  // Only `nums` differs here. The section's key is made of the user and the question ids, so the
  // same instance stays; going from `q` to `r` changes the key and mounts another.
  respond('q', 2)
  expect(app.root.findByType(WebView)).toBe(page)
  respond('r', 2)
  expect(app.root.findByType(WebView)).not.toBe(page)
})
