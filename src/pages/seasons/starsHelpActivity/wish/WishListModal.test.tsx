import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { WishListModal } from './WishListModal'

jest.mock('@/core/api/http')

const kite = { id: 14, item_name: '风筝', icon: '', count: 1, item_type: 6 }
const prizeList = [{ id: 153, reward_type: 3, receive_status: 100, award_list: [kite] }]

test('a wish prize whose response was lost shows; one that the server never granted can be claimed again', async () => {
  jest.useFakeTimers()
  let wish_choice_id = 0
  jest.mocked(http.get).mockImplementation(async () => ({ is_special_show: { wish_choice_id } }))
  jest.mocked(http.post).mockRejectedValue(new ClientError(-1, ''))
  const close = jest.fn()
  const list = { prizeList, prizeLv: 15, myLv: 15, wishPrize: kite, isClaimed: false, successFn: async () => true }
  await draw(<WishListModal isShow {...list} backDropFn={close} checkFn={() => {}} />)
  await press('确认领取')

  await press('确认兑换')
  await pass(11_000)
  expect(shownText()).toContain('没有成功')
  wish_choice_id = kite.id
  await press('确认兑换')
  expect(http.post).toHaveBeenCalledTimes(2)
  expect(shownText()).toContain('前往<我的订单>')
  expect(close).not.toHaveBeenCalled()
})
