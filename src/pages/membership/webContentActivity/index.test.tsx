import { act } from 'react-test-renderer'
import { apiClient } from '@/core/api/http'
import { navigate } from '@/core/navigation'
import { WebView } from '@/platform/webView'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import WebContentActivityPage from '.'

test('a third renewal of the token needs `opr`, which counts at once', async () => {
  jest.useFakeTimers()
  const request = jest.spyOn(apiClient, 'request').mockResolvedValue({ data: {} })
  const app = openScreens(['index'], { webContentActivity: WebContentActivityPage })
  act(() => navigate('webContentActivity', {}))
  await pass(500)
  const { onMessage, source } = app.root.findByType(WebView).props
  const renewals: number[] = []
  for (const opr of [undefined, undefined, undefined, true]) {
    act(() => onMessage(JSON.stringify({ type: 'refreshToken', opr }), source.uri))
    await pass(0)
    renewals.push(request.mock.calls.filter(([{ url }]) => url === 'home/basic_data').length)
  }
  expect(renewals).toEqual([1, 2, 2, 3])
})
