import { act } from 'react-test-renderer'
import { homeApi } from '@/core/api'
import { navigate } from '@/core/navigation'
import { accountLoggedIn } from '@/core/session/secrets'
import type { UserInfo } from '@/core/store'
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
