import { act } from 'react-test-renderer'
import { homeApi } from '@/core/api'
import { navigate } from '@/core/navigation'
import { accountLoggedIn } from '@/core/session/secrets'
import { setIsInstall, setUserInfo, store, type UserInfo } from '@/core/store'
import { WebView } from '@/platform/webView'
import { openScreens } from '@/testing/openScreens'
import WebContentVideoPage from '.'

test('a renewed token reaches the open page by its fragment, without a new load', async () => {
  jest.useFakeTimers()
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  accountLoggedIn('first', 'abcdefghijklmnop')
  jest.spyOn(homeApi, 'getBasicInfo').mockImplementation(async () => {
    accountLoggedIn('second', 'abcdefghijklmnop')
    return {} as UserInfo
  })
  const app = openScreens(['index'], { webContentVideo: WebContentVideoPage })
  act(() => navigate('webContentVideo', { do_type: 1001, name_id: 1 }))
  const view = () => app.root.findByType(WebView).props
  const post = (type: string) => act(() => view().onMessage(JSON.stringify({ type }), view().source.uri))

  post('loaded')
  post('refreshToken')
  await pass(20_000)
  expect(decodeURIComponent(view().source.uri)).toContain('/v2/#/practice/sync?name_id=1&')
  expect(decodeURIComponent(view().source.uri)).toContain('token=second')
  expect(app.root.findAllByProps({ 'aria-label': '加载中' })).toEqual([])
})

test('a test keeps its questions when the half-year changes on another device', () => {
  const app = openScreens(['index'], { webContentVideo: WebContentVideoPage })
  act(() => navigate('webContentVideo', { do_type: 2003, name_id: 1, new_test: true }))
  const address = () => decodeURIComponent(app.root.findByType(WebView).props.source.uri)
  const change = (term: number) =>
    act(() => {
      store.dispatch(setUserInfo({ ...store.getState().user.userInfo, term }))
      store.dispatch(setIsInstall(term === 6))
    })
  change(5)
  expect(address()).toContain('term=5&')
  const shown = address()
  act(() => app.root.findByType(WebView).props.onMessage('{"type":"loaded"}', 'http://localhost:8100/'))
  change(6)
  expect(address()).toBe(shown)
})
