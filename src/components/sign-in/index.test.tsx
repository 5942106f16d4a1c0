/*
 * Checks a newcomer's claim on day 7 whose answer arrives after the user has cancelled the
 * confirmation: a toast names the gift, and the success dialog stays away.
 */
import * as http from '@/core/api/http'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { SignInModal } from '.'

jest.mock('@/core/api/http')

test('a gift that is granted after its confirmation has closed is named, and opens nothing', async () => {
  jest.useFakeTimers()
  const reward_info = [{ id: 1, name: '三角尺', icon: '', count: 1 }]
  const reward_list = Array.from({ length: 7 }, (_, day) => ({ id: day, days: day + 1, receive_type: 0, reward_info }))
  jest.mocked(http.get).mockResolvedValue({ sign_type: 1, record_days: 7, reward_list })
  // Replaced by the resolver of the pending post, so that the test can answer after the cancel
  // press.
  let grant = (_: object) => {}
  jest.mocked(http.post).mockReturnValue(
    new Promise((resolve) => {
      grant = resolve
    }),
  )
  await draw(<SignInModal isShow onBackFn={() => {}} successFn={() => {}} />)
  await pass(10)

  await press('×1')
  await press('确认领取')
  await press('确认兑换')
  await press('取消')
  grant({})
  await pass(10)
  expect(shownText()).toContain('三角尺领取成功')
  expect(shownText()).not.toContain('前往<我的订单>')
})
