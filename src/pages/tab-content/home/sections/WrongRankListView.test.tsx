import { act } from 'react-test-renderer'
import { rankListLoaded } from '@/core/ports/lists'
import { settings } from '@/core/settings'
import { WebView } from '@/platform/webView'
import { openScreens } from '@/testing/openScreens'
import { WrongRankListView } from './WrongRankListView'

test.each([
  [settings.questionOrigins.product, 1],
  ['https://stranger.test', 0],
])('a message from %s is heard %d times', (origin, times) => {
  const loaded = jest.fn()
  rankListLoaded.is(loaded)
  const Home = () => <WrongRankListView list={[{ question_id: 'q' }]} update={false} />
  const app = openScreens(['index'], {
    index: Home,
  })
  act(() => app.root.findByType(WebView).props.onMessage('{"type":"loaded"}', `${origin}/v2/`))
  expect(loaded).toHaveBeenCalledTimes(times)
})
