/*
 * Checks what redeeming a code does while a request is pending or after its response is lost. The
 * http module is mocked, and a rejection with `ClientError(-1, '')` stands for the lost response.
 */
import type { PropsWithChildren } from 'react'
import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import RedeemCodePage from '@/pages/profile/redeemCode'
import { draw, enterText, pass, press, shownText } from '@/testing/onScreen'
import { ExchangeCodeModal } from './ExchangeCodeModal'

jest.mock('@/core/api/http')
// Its header needs a navigator.
jest.mock('@/components/ui/layout/Screen', () => ({ Screen: ({ children }: PropsWithChildren) => children }))

async function redeemAnew() {
  await draw(<ExchangeCodeModal isShow backFn={() => {}} />)
  await enterText('TavrinSums000301')
  await press('兑换')
}

test('a code that is under way is not sent again at the next opening; one whose response was lost is', async () => {
  jest.useFakeTimers()
  // The promise below replaces this as soon as it is constructed, before the first press.
  let respond: (response: Promise<unknown>) => void = () => {}
  jest.mocked(http.get).mockResolvedValue({})
  jest.mocked(http.put).mockReturnValue(
    new Promise((resolve) => {
      respond = resolve
    }),
  )
  await redeemAnew()
  await redeemAnew()
  expect(http.put).toHaveBeenCalledTimes(1)
  // Resolving with a rejected promise rejects the pending one.
  respond(Promise.reject(new ClientError(-1, '')))
  await pass(10)
  expect(shownText()).not.toContain('兑换失败')
  await redeemAnew()
  expect(http.put).toHaveBeenCalledTimes(2)
})

/**
 * Gives the modal its props, so that the table can draw both components as `<Page />`.
 */
const CourseCode = () => <ExchangeCodeModal isShow backFn={() => {}} />

test.each([
  ['membership', RedeemCodePage, '提交', '会员天数已经加上'],
  ['course', CourseCode, '兑换', '课程在“我的课程”里'],
])('a %s code that was used up by a request without a response is said to be redeemed, perhaps', async (...road) => {
  const [, Page, button, effect] = road
  const refusal = { code: 2, msg: '这个兑换码已经用过了' }
  jest.useFakeTimers()
  jest.mocked(http.get).mockResolvedValue({})
  const lost = new ClientError(-1, '')
  // The same refusal arrives as a rejection with `detail` from `post`, but as a normal result from
  // `put`. The reset drops calls and results left by earlier tests.
  jest.mocked(http.post).mockReset().mockRejectedValueOnce(lost).mockRejectedValue({ detail: refusal })
  jest.mocked(http.put).mockReset().mockRejectedValueOnce(lost).mockResolvedValue(refusal)
  await draw(<Page />)
  await enterText('TavrinSums000301')
  await press(button)
  // The first press loses its response; this one gets the refusal, which may mean that the first
  // succeeded.
  await press(button)
  expect(shownText()).toContain(refusal.msg)
  expect(shownText()).toContain(`如果刚才成功了，${effect}`)

  // The request before this press did get a response, so the refusal is expected without the hint.
  await pass(5000)
  await press(button)
  expect(shownText()).toContain(refusal.msg)
  expect(shownText()).not.toContain(effect)
})
