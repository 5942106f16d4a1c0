import { act } from 'react-test-renderer'
import { wechatOrderApi } from '@/core/api'
import { navigate, navigationRef } from '@/core/navigation'
import { accountLoggedIn } from '@/core/session/secrets'
import { updateInfoAfterPay } from '@/payments/membershipState'
import { phone } from '@/platform/phone'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import QrCodePayBoxPage from './qrCodePayBox'

jest.mock('@/core/navigation/whenIdle')
jest.mock('@/payments/membershipState')

const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name)
const sales = () => phone.events.filter(([, name]) => name === 'pay_success').map(([, , properties]) => properties)

let orders = 0

/** Opens the page. Each of its queries is answered by the next of `responses`: a state, and its delay in ms. */
async function open(...responses: [state: string, delay: number][]) {
  jest.useFakeTimers()
  await pass(500)
  phone.reset()
  jest.clearAllMocks()
  jest.spyOn(wechatOrderApi, 'getOrder').mockImplementation(() => {
    const [trade_state, delay] = responses.shift() ?? ['NOTPAY', 0]
    return new Promise((done) => setTimeout(done, delay, { trade_state }))
  })
  const app = openScreens(['index', 'paypage'], { qrCodePayBox: QrCodePayBoxPage })
  const order = { code_url: 'AA==', out_trade_no: String(++orders), good_title: '月卡', price: 19.9, useConpon: false }
  act(() => navigate('qrCodePayBox', order))
  return (text: string) => app.root.findAllByProps({ children: text }).length > 0
}

test('the first "SUCCESS" is final: one sale in whole fen, and one success page', async () => {
  const shows = await open(['CLOSED', 8200], ['SUCCESS', 4300], ['SUCCESS', 100])
  await pass(12_400)
  expect(shows('支付成功')).toBe(true)
  await pass(10_000)
  expect(stack()).toEqual(['index', 'paypage', 'paySuccess'])
  expect(sales()).toMatchObject([{ price: 1990, pay_type: '二维码' }])
})

test('an unpaid code expires by the clock, and the page leaves', async () => {
  const shows = await open()
  jest.setSystemTime(Date.now() + 30 * 60_000)
  await pass(1000)
  expect(shows('已失效')).toBe(true)
  await pass(1000)
  expect(stack()).toEqual(['index', 'paypage'])
})

test('a payment in the last second is not undone by the countdown', async () => {
  await open(['SUCCESS', 800])
  await pass(3000)
  jest.setSystemTime(Date.now() + 30 * 60_000)
  for (let step = 0; step < 40; step++) await pass(100)
  expect(stack()).toEqual(['index', 'paypage', 'paySuccess'])
})

test.each([
  ['the page was left', () => navigationRef.goBack(), ['index', 'paypage'], 1],
  ['the account has changed', () => accountLoggedIn('token', 'key'), ['index', 'paypage', 'qrCodePayBox'], 0],
])('a late "SUCCESS" opens nothing when %s', async (_, meanwhile, routes, saleCount) => {
  await open(['SUCCESS', 1000])
  await pass(4000)
  act(meanwhile)
  await pass(2000)
  expect(stack()).toEqual(routes)
  expect(sales()).toHaveLength(saleCount)
  expect(updateInfoAfterPay).toHaveBeenCalledTimes(saleCount)
})
