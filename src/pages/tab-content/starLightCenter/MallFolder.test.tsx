import { act } from 'react-test-renderer'
import { starMallApi } from '@/core/api'
import * as http from '@/core/api/http'
import { useRequest } from '@/core/api/useRequest'
import { loadGoods } from '@/core/rewards/goods'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { dateTimeOf, serverTime } from '@/core/session/serverDay'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { MallFolder } from './MallFolder'

jest.mock('@/core/api/http')

const good_list = [
  { id: 1, title: '风筝', attr: 4, stars: 10, goods_type: 1 },
  { id: 2, title: '小熊', attr: 4, stars: 20, goods_type: 1 },
  { id: 3, title: '贴纸', attr: 1, cnt: 0, limit_pay: 1 },
]

const Mall = ({ balance = 5000 }) => (
  <MallFolder goods={useRequest([starMallApi.getMallList], loadGoods)} balance={balance} onSelected={() => {}} />
)

let respond: (response: unknown) => void

beforeEach(async () => {
  jest.useFakeTimers()
  jest.mocked(http.get).mockImplementation(async (path) => (path === 'starlight_mall/goods' ? { good_list } : {}))
  jest.mocked(http.post).mockReset()
  jest.mocked(http.post).mockReturnValue(
    new Promise((resolve) => {
      respond = resolve
    }),
  )
  act(() => accountLoggedIn('next', 'key'))
  await draw(<Mall />)
  await pass(10)
})

test.each([
  ['granted', () => Promise.resolve({})],
  ['found among the orders after a lost response', () => Promise.reject(new ClientError(-1, ''))],
])('an exchange that is %s closes its confirmation and shows the prize', async (_, end) => {
  const order_list = [{ id: 1, title: '风筝', exchangeTime: dateTimeOf(serverTime()) }]
  jest.mocked(http.get).mockResolvedValue({ order_list })
  await press('10 ')
  await press('确认兑换')
  await press('20 ')
  expect(shownText()).toContain('定价:10星光')
  respond(end())
  await pass(10)
  expect(shownText()).toContain('前往<我的订单>')
  expect(shownText()).not.toContain('定价')
})

describe('an exchange whose response is lost', () => {
  let order_list: object[]
  let serverIsAhead: number

  const order = (title: string) =>
    order_list.unshift({ id: 1, title, exchangeTime: dateTimeOf(serverTime() + serverIsAhead) })
  const lose = async () => {
    respond(Promise.reject(new ClientError(-1, '')))
    await pass(10)
  }

  beforeEach(() => {
    order_list = []
    serverIsAhead = 0
    jest.mocked(http.get).mockImplementation(async () => ({ good_list, order_list }))
  })

  test.each([-10_000, 10_000])('is found if the server’s clock is %s ms ahead', async (ms) => {
    serverIsAhead = ms
    await press('10 ')
    await press('确认兑换')
    order('风筝')
    await lose()
    expect(shownText()).toContain('前往<我的订单>')
  })

  test.each([
    [-10_000, '刚才没有成功'],
    [-10_000, '前往<我的订单>'],
    [10_000, '刚才没有成功'],
    [10_000, '前往<我的订单>'],
  ])('isn’t taken for the same good’s last one, with the server %s ms ahead: %s', async (ms, text) => {
    serverIsAhead = ms
    jest.mocked(http.post).mockResolvedValueOnce({})
    await press('10 ')
    order('风筝')
    await press('确认兑换')
    await draw(<Mall />)
    await pass(1000)

    await press('10 ')
    await press('确认兑换')
    if (text !== '刚才没有成功') order('风筝')
    await lose()
    await pass(10_000)
    expect(shownText()).toContain(text)
  })

  test('doesn’t keep another good from being sold', async () => {
    await press('10 ')
    await press('确认兑换')
    order('风筝')
    jest.mocked(http.get).mockRejectedValue(new ClientError(-1, ''))
    await lose()
    await pass(10_000)
    await press('取消')
    await press('20 ')
    jest.mocked(http.get).mockResolvedValue({ good_list, order_list })
    await press('确认兑换')
    await pass(10)
    expect(shownText()).toContain('风筝兑换成功')
    expect(jest.mocked(http.post).mock.calls.map(([path]) => path)).toEqual([
      'starlight_mall/goods/1',
      'starlight_mall/goods/2',
    ])
  })
})

test('who asks for a good again, while nobody knows that it was bought, is told so, and asked nothing more', async () => {
  const order_list: object[] = []
  jest.mocked(http.get).mockImplementation(async (path) => (path.endsWith('order') ? { order_list } : {}))
  await press('10 ')
  await press('确认兑换')
  respond(Promise.reject(new ClientError(-1, '')))
  await pass(10)
  await press('取消')
  await press('10 ')
  expect(shownText()).toContain('定价:10星光')
  order_list.push({ id: 1, title: '风筝', exchangeTime: dateTimeOf(serverTime()) })
  await pass(10_000)
  expect(shownText()).toContain('风筝兑换成功')
  expect(shownText()).not.toContain('定价')
})

test('stars that may have paid for a lost exchange are not called missing', async () => {
  await press('10 ')
  await press('确认兑换')
  respond(Promise.reject(new ClientError(-1, '')))
  await draw(<Mall balance={5} />)
  await pass(11_000)
  await press('10 ')
  await press('确认兑换')
  await pass(10)
  // It has looked for the order, which can't be had here.
  expect(shownText()).toContain('还不知道有没有成功')
  expect(shownText()).not.toContain('星光值不足')
  expect(http.post).toHaveBeenCalledTimes(1)
})

test('while the account cannot be reloaded, one good after the other is sold', async () => {
  jest.mocked(http.get).mockRejectedValue(new ClientError(-1, ''))
  jest.mocked(http.post).mockResolvedValue({})
  for (const price of ['10 ', '20 ']) {
    await press(price)
    await press('确认兑换')
    await pass(10)
  }
  expect(http.post).toHaveBeenCalledTimes(2)
})

test('a free good that was taken on the other device is no longer offered', async () => {
  const taken = good_list.map((good) => ({ ...good, cnt: good.limit_pay }))
  jest
    .mocked(http.get)
    .mockImplementation(async (path) => (path === 'starlight_mall/goods' ? { good_list: taken } : {}))
  await press('免费')
  respond(Promise.reject({ status: 400, config: {}, data: { detail: { msg: '今天已经领过啦' } } }))
  await pass(10)
  expect(shownText()).toContain('今天已经领过啦')
  expect(shownText()).toContain('已领取')
})

test('what is being exchanged is neither asked for again nor overtaken, also after the mall was left', async () => {
  await press('10 ')
  await press('确认兑换')
  await draw(<Mall />)
  await pass(10)
  await press('20 ')
  expect(shownText()).toContain('正在兑换，请稍候')
  expect(shownText()).not.toContain('定价')
  expect(http.post).toHaveBeenCalledTimes(1)
})
