/*
 * Drives the pay centre screen with the payment module mocked and the clock faked. The first test
 * flips the stored membership and reads, from the start script of each web view it meets, what the
 * page was told; a new web view means that the page was started anew. The second lets time pass
 * until the failure text appears.
 */
import { act } from 'react-test-renderer'
import { apiClient } from '@/core/api/http'
import { setIsVip, store } from '@/core/store'
import { CANCELLED, PAID, type PayResult } from '@/payments/payResult'
import { startWechatPay } from '@/payments/wechatPay'
import { WebView } from '@/platform/webView'
import { openScreens } from '@/testing/openScreens'
import PayCenterPage from './payCenter'

jest.mock('@/payments/wechatPay')

test('the page follows the membership, unless it waits for a payment or has shown that it is paid', async () => {
  jest.useFakeTimers()
  jest.spyOn(apiClient, 'request').mockResolvedValue({ data: {} })
  const { root } = openScreens(['payCenter'], { payCenter: PayCenterPage })
  const view = () => root.findByType(WebView)

  /** What each web view was told when it was first seen. */
  const told = new Map<unknown, string | undefined>()
  const setMember = async (isMember: boolean) => {
    await act(async () => void store.dispatch(setIsVip(isMember)))
    return starts()
  }
  const starts = () => {
    // A view is recorded once, by identity, so the list grows when a new web view is mounted, not
    // when the membership alone changes.
    if (!told.has(view())) told.set(view(), view().props.startScript.match(/__vipType__ = "(\w+)"/)?.[1])
    return [...told.values()]
  }
  let end = (_: PayResult) => {}
  const pay = () => {
    // The promise stays open until `end` is called, which keeps the page waiting for its payment.
    const result = new Promise<PayResult>((resolve) => {
      end = resolve
    })
    jest.mocked(startWechatPay).mockReturnValue(result)
    const { onMessage, source } = view().props
    return act(async () => onMessage(JSON.stringify({ type: 'startWechatPay', params: { key: 'paid' } }), source.uri))
  }

  /** The order proves paid after the page has been told otherwise. Returns false if the page has gone. */
  const provePaid = () => jest.mocked(startWechatPay).mock.lastCall?.[3]?.showPaid?.()

  expect(starts()).toEqual(['false'])
  expect(await setMember(true)).toEqual(['false', 'true'])

  await pay()
  // The change is held back while the payment is open: the third start comes after the
  // cancellation.
  expect(await setMember(false)).toHaveLength(2)
  await act(async () => end(CANCELLED))
  expect(starts()).toEqual(['false', 'true', 'false'])
  await act(async () => expect(provePaid()).toBe(false))

  // This time the membership stays the same during the payment, so the page survives the
  // cancellation and can take the late proof.
  await pay()
  await act(async () => end(CANCELLED))
  await act(async () => void provePaid())
  expect(await setMember(true)).toHaveLength(3)

  await pay()
  await act(async () => end(PAID))
  expect(await setMember(false)).toHaveLength(3)
})

test('the pay centre fails unless it is ready within 7 seconds, however far it has come', async () => {
  jest.useFakeTimers()
  const { root } = openScreens(['payCenter'], { payCenter: PayCenterPage })
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const hasFailed = () => root.findAllByProps({ text: '出了一点问题' }).length > 0
  await pass(5000)
  act(() => root.findByType(WebView).props.onProgress(0.5))
  // 5000 + 1900 ms is just below the limit; the progress reported at 5 seconds must not extend it.
  await pass(1900)
  expect(hasFailed()).toBe(false)
  await pass(100)
  expect(hasFailed()).toBe(true)
})
