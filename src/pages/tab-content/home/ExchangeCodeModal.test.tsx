import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { draw, enterText, pass, press, shownText } from '@/testing/onScreen'
import { ExchangeCodeModal } from './ExchangeCodeModal'

jest.mock('@/core/api/http')

async function redeemAnew() {
  await draw(<ExchangeCodeModal isShow backFn={() => {}} />)
  await enterText('TavrinSums000301')
  await press('兑换')
}

test('a code that is under way is not sent again at the next opening; one whose response was lost is', async () => {
  jest.useFakeTimers()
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
  respond(Promise.reject(new ClientError(-1, '')))
  await pass(10)
  expect(shownText()).not.toContain('兑换失败')
  await redeemAnew()
  expect(http.put).toHaveBeenCalledTimes(2)
})

test('a code that was used up by a request without a response is said to be redeemed, perhaps', async () => {
  jest.useFakeTimers()
  jest.mocked(http.get).mockResolvedValue({})
  const refusal = { code: 2, msg: '这个兑换码已经用过了' }
  jest.mocked(http.put).mockRejectedValueOnce(new ClientError(-1, '')).mockResolvedValue(refusal)
  await redeemAnew()
  await press('兑换')
  expect(shownText()).toContain(refusal.msg)
  expect(shownText()).toContain('课程在“我的课程”里')

  await pass(5000)
  await press('兑换')
  expect(shownText()).toContain(refusal.msg)
  expect(shownText()).not.toContain('我的课程')
})
