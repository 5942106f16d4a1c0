import { act } from 'react-test-renderer'
import { alipayApi, wechatOrderApi } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import { showToast } from '@/core/ports/toast'
import { aesEecode } from '@/core/session/crypto'
import { accountLoggedIn } from '@/core/session/secrets'
import { storage } from '@/core/storage'
import { setAppState, setBindNum, store } from '@/core/store'
import { boundLogins } from '@/core/user/userLoader'
import { phone } from '@/platform/phone'
import { openScreens, topScreen } from '@/testing/openScreens'
import { startAlipay } from './alipay'
import { loadAppIapInfos, startApplePay } from './applePay'
import { checkMembership } from './membershipState'
import { isPaying } from './onePayment'
import { dropOrder } from './orderBook'
import { alipayOrderOf, wechatOrderOf } from './orders'
import { refuse } from './payResult'
import { startWechatPay, wxPayApi } from './wechatPay'

jest.mock('./membershipState')

const KEY = 'key-of-16-chars!'
const IV = 'iv-with-16-chars'
const QUERYING = '正在查询支付结果，请稍后'
const CLOSED = '支付失败，请重试!'
const goods = { id: 'vip_buy_9', name: '年卡', title: '年卡', price: 100 }
let orders = 0
const preorder = async () => {
  const order = { payment_params: { prepayId: 'p' }, out_trade_no: String(++orders) }
  return { encrypted_data: aesEecode(JSON.stringify(order), KEY, IV), iv: IV }
}

let toasts: string[]

/** Runs the timers to the end of a payment, and gives how it settled. */
async function outcomeOf(payment: Promise<unknown>) {
  const settled = payment.then(
    (resolved) => ({ resolved }),
    (rejected) => ({ rejected }),
  )
  await jest.advanceTimersByTimeAsync(30_000)
  return settled
}

beforeEach(async () => {
  await dropOrder(() => true)
  jest.useFakeTimers()
  jest.restoreAllMocks()
  phone.reset()
  accountLoggedIn('token', KEY)
  store.dispatch(setBindNum(1))
  store.dispatch(setAppState('active'))
  toasts = []
  showToast.is((text) => {
    toasts.push(text)
    return () => {}
  })
})

describe('WeChat Pay', () => {
  const TROUBLE = '支付遇到问题了， 请稍后重试'

  test.each([
    [0, 'SUCCESS', { resolved: { code: 1, msg: '支付成功' } }, [QUERYING, '支付成功']],
    [0, 'ANOTHER_WORD', { resolved: { code: 1, msg: '支付成功' } }, [QUERYING, '支付成功']],
    [0, 'CLOSED', { rejected: { code: -1, msg: CLOSED } }, [QUERYING, CLOSED]],
    [0, 'REVOKED', { rejected: { code: -1, msg: CLOSED } }, [QUERYING, CLOSED]],
    [0, 'NOTPAY', { rejected: { code: -1, msg: QUERYING } }, [QUERYING, QUERYING]],
    [-2, 'SUCCESS', { resolved: { code: -2, msg: '您已取消支付' } }, ['您已取消支付']],
    [-1, 'SUCCESS', { rejected: { code: -1, msg: TROUBLE } }, [TROUBLE]],
    [-5, 'SUCCESS', { rejected: { code: -2, msg: '问题未知' } }, []],
  ])('with result %d and state %s', async (result, trade_state, outcome, shown) => {
    jest.spyOn(wxPayApi, 'preorder').mockImplementation(preorder)
    jest.spyOn(wechatOrderApi, 'getOrder').mockResolvedValue({ trade_state })
    phone.modules.WeChat = { sendPayRequest: async () => result }
    // Only the number 1 makes a course order.
    expect(await outcomeOf(startWechatPay(wechatOrderOf(goods), undefined, '1'))).toEqual(outcome)
    expect(toasts).toEqual(shown)
    expect(isPaying()).toBe(false)
  })

  test('opens nothing for a preorder that does not decrypt', async () => {
    jest.spyOn(wxPayApi, 'preorder').mockImplementation(async () => ({ ...(await preorder()), iv: 'another-16-chars' }))
    const onOrder = jest.fn()
    expect(await outcomeOf(startWechatPay(wechatOrderOf(goods), onOrder))).toEqual({
      rejected: { code: -1, msg: TROUBLE },
    })
    expect(onOrder).not.toHaveBeenCalled()
    expect(phone.weChat.calls).toEqual([])
  })

  test('opens only once the order is stored: the phone may end the app from then on', async () => {
    jest.spyOn(wxPayApi, 'preorder').mockImplementation(preorder)
    jest.spyOn(storage, 'save').mockReturnValueOnce(new Promise((saved) => setTimeout(saved, 1000, true)))
    const sendPayRequest = jest.fn(async () => -2)
    phone.modules.WeChat = { sendPayRequest }
    const payment = startWechatPay(wechatOrderOf(goods))
    await jest.advanceTimersByTimeAsync(900)
    expect(sendPayRequest).not.toHaveBeenCalled()
    await outcomeOf(payment)
    expect(sendPayRequest).toHaveBeenCalled()
  })
})

describe('Alipay', () => {
  const TROUBLE = '支付遇到问题了，请稍后再试!'
  const failed = { rejected: { msg: '支付遇到问题' } }

  test.each([
    ['9000', 'SUCCESS', { resolved: { code: 1, msg: '支付成功' } }, [QUERYING, '支付成功']],
    ['9000', 'CLOSED', failed, [QUERYING, CLOSED, TROUBLE]],
    ['9000', 'NOTPAY', { rejected: { code: -1, msg: QUERYING } }, [QUERYING, QUERYING]],
    ['9000', 'TRADE_FINISHED', { resolved: { code: 1, msg: '支付成功' } }, [QUERYING, '支付成功']],
    ['8000', 'TRADE_SUCCESS', { resolved: { code: 1, msg: '支付成功' } }, [QUERYING, '支付成功']],
    ['8000', 'WAIT_BUYER_PAY', { rejected: { code: -1, msg: QUERYING } }, [QUERYING, QUERYING]],
    ['6004', 'ANOTHER_WORD', { rejected: { code: -1, msg: QUERYING } }, [QUERYING, QUERYING]],
    ['6004', undefined, { rejected: { code: -1, msg: QUERYING } }, [QUERYING, QUERYING]],
    ['6001', 'SUCCESS', { resolved: { code: -2, msg: '您已取消支付' } }, ['您已取消支付']],
    ['4000', 'SUCCESS', failed, ['订单支付失败, 请稍后重试', TROUBLE]],
    ['6002', 'SUCCESS', failed, ['网络连接出错', TROUBLE]],
    ['5000', 'SUCCESS', failed, []],
    [undefined, 'SUCCESS', failed, [TROUBLE]],
  ])('with status %s and state %s', async (resultStatus, trade_state, outcome, shown) => {
    jest.spyOn(alipayApi, 'sign').mockResolvedValue({ sign_pay_params: 'a+b+c', out_trade_no: String(++orders) })
    jest.spyOn(alipayApi, 'getOrder').mockResolvedValue({ trade_state })
    const pay = jest.fn(async () => resultStatus && { resultStatus })
    phone.modules.Alipay = { pay }
    expect(await outcomeOf(startAlipay(alipayOrderOf(goods)))).toEqual(outcome)
    expect(pay).toHaveBeenCalledWith('a%20b%20c')
    expect(toasts).toEqual(shown)
  })

  test('adds nothing to what a refusal has told', async () => {
    const reason = { code: -1, msg: '会员今天不出售' }
    jest.mocked(checkMembership).mockImplementationOnce(async () => refuse(reason))
    expect(await outcomeOf(startAlipay(alipayOrderOf(goods)))).toEqual({ rejected: reason })
    expect(toasts).toEqual([reason.msg])
  })
})

test.each([
  ['微信支付', () => startWechatPay(wechatOrderOf(goods)), '请先绑定账号'],
  ['支付宝支付', () => startAlipay(alipayOrderOf(goods)), { msg: '请先绑定账号' }],
  ['会员支付页', () => wxPayApi.nativePyPreorder(wechatOrderOf(goods)), '请先绑定账号'],
])('without a bound account, %s leads to the binding page', async (source, pay, rejected) => {
  queryClient.setQueryData(boundLogins.queryKey, {})
  store.dispatch(setBindNum(0))
  openScreens(['index'])
  await act(async () => expect(await outcomeOf(pay())).toEqual({ rejected }))
  expect(topScreen()).toEqual(['accountbind', { source }])
})

describe('Apple', () => {
  test('keeps the packages that the store knows, copied, at its prices', async () => {
    phone.appStore.unknownProducts = ['b']
    const packages = [
      { apple_identifier: 'c', apple_price: 30, price: 1 },
      { apple_identifier: 'b', apple_price: 20, price: 1 },
      { apple_identifier: 'a', price: 1 },
    ]
    expect((await loadAppIapInfos(['a', 'b', 'c'], packages)).map(({ price }) => price)).toEqual([30, 0])
    expect(packages[0]?.price).toBe(1)
    await expect(loadAppIapInfos(['b'], packages)).rejects.toBe('获取支付信息失败，请稍后重试')
  })

  test("a cancelled purchase is a failure with the store's words", async () => {
    phone.appStore.nextPay = 'cancelled'
    expect(await outcomeOf(startApplePay('a'))).toEqual({ rejected: { code: -1, msg: '您已取消购买' } })
    expect(toasts).toEqual(['您已取消购买'])
  })
})
