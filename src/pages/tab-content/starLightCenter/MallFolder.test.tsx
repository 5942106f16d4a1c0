import * as http from '@/core/api/http'
import { useRequest } from '@/core/api/useRequest'
import { loadGoods } from '@/core/rewards/goods'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { MallFolder } from './MallFolder'

jest.mock('@/core/api/http')

const good_list = [
  { id: 1, title: '风筝', attr: 4, stars: 10, goods_type: 1 },
  { id: 2, title: '小熊', attr: 4, stars: 20, goods_type: 1 },
]

const Mall = () => <MallFolder goods={useRequest(['goods'], loadGoods)} balance={5000} onSelected={() => {}} />

test.each([
  ['granted', {}, '风筝兑换成功'],
  ['left unanswered', '<html>Wi-Fi</html>', ''],
])('an exchange that is %s late leaves the next confirmation open', async (_, response, toast) => {
  jest.useFakeTimers()
  jest.mocked(http.get).mockImplementation(async (path) => (path === 'starlight_mall/goods' ? { good_list } : {}))
  let respond = (_: unknown) => {}
  jest.mocked(http.post).mockReturnValue(
    new Promise((resolve) => {
      respond = resolve
    }),
  )
  await draw(<Mall />)
  await pass(10)

  await press('10 ')
  await press('确认兑换')
  await press('取消')
  await press('20 ')
  respond(response)
  await pass(10)
  expect(shownText()).toContain(toast)
  expect(shownText()).toContain('定价:20星光')
})
