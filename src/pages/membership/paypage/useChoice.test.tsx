import { useState } from 'react'
import { act } from 'react-test-renderer'
import { type Coupon, couponApi, type VipPackage } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import { reset } from '@/core/navigation'
import { showToast } from '@/core/ports/toast'
import { setBindNum, setLogin, store } from '@/core/store'
import { onePayment } from '@/payments/onePayment'
import { PAID, type PayResult } from '@/payments/payResult'
import { wxPayApi } from '@/payments/wechatPay'
import { pass } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import { type Choice, useChoice } from './useChoice'
import { usePayAction } from './usePayAction'

const sold = (id: number, more: Partial<VipPackage> = {}): VipPackage => ({ id, name: `${id}`, price: 2000, ...more })
const coupon: Coupon = {
  ...{ id: 42, c_id: 7, cid: 'c', name: '', rule: '', end_time: '2999-01-01T00:00:00', vip_type: ['1', '2', '3'] },
  ...{ coupons_type1: 5, coupons_type2: 0 },
}

let page: { choice: Choice; pay: () => void; setPackages: (packages: VipPackage[]) => void }
let toasts: string[]

async function open(first: VipPackage[], pid?: number) {
  jest.useFakeTimers()
  jest.restoreAllMocks()
  jest.spyOn(couponApi, 'getCouponList').mockResolvedValue({ coupons_infos: [coupon] })
  toasts = []
  showToast.is((text) => {
    toasts.push(text)
    return () => {}
  })
  store.dispatch(setLogin())
  store.dispatch(setBindNum(1))
  function Page() {
    const [packages, setPackages] = useState(first)
    const choice = useChoice(packages, pid)
    page = { choice, pay: usePayAction(choice).pay, setPackages }
    return null
  }
  openScreens(['paypage'], { paypage: Page })
  await pass(0)
}

test.each([
  ['keeps package and coupon', [3, 2, 1], undefined, 2, coupon],
  ['falls back on the preselected package', [1, 3], 3, 3, undefined],
  ['falls back on the first package', [1, 3], 7, 1, undefined],
  ['leaves nothing to choose', [], 3, undefined, undefined],
])('a new list %s', async (_, ids, pid, selectedId, kept) => {
  await open([sold(1), sold(2), sold(3)], pid)
  act(() => void page.choice.select(2))
  act(() => page.choice.setCoupon(coupon))
  act(() => page.setPackages(ids.map((id) => sold(id))))
  expect(page.choice.selected?.id).toBe(selectedId)
  expect(page.choice.coupon).toEqual(kept)
})

test.each([
  [[], 'wechat', '会员购买信息正在更新中哦!'],
  [[sold(5, { alipay_sign_price: 19 })], 'wechat', '此套餐仅支持支付宝'],
  [[sold(5, { alipay_sign_price: 19 })], 'qrCodePay', '此套餐仅支持支付宝'],
  [[sold(5, { alipay_sign_price: 19 })], 'payByOther', '此套餐仅支持支付宝'],
] as const)('%j by %s only toasts', async (packages, method, text) => {
  await open([...packages])
  const orders = (['preorder', 'nativePreorder', 'getWxShareOrder'] as const).map((name) => jest.spyOn(wxPayApi, name))
  act(() => page.choice.setMethod(method))
  act(() => page.pay())
  await pass(0)
  expect(toasts).toEqual([text])
  expect(orders.flatMap(({ mock }) => mock.calls)).toEqual([])
})

test('the chosen coupon stays through a reload, until a list without it has arrived', async () => {
  await open([sold(1)])
  act(() => page.choice.setCoupon(coupon))
  const reload = async (response: Promise<{ coupons_infos: Coupon[] }>) => {
    jest.spyOn(couponApi, 'getCouponList').mockReturnValue(response)
    act(() => void page.choice.reloadCoupons())
    await pass(0)
    return page.choice.coupon
  }
  expect(await reload(new Promise(() => {}))).toEqual(coupon)
  expect(page.choice.usable).toEqual([coupon])
  await queryClient.cancelQueries()
  expect(await reload(Promise.reject(new Error('no network')))).toEqual(coupon)
  expect(await reload(Promise.resolve({ coupons_infos: [] }))).toBeUndefined()
})

test.each(['qrCodePay', 'payByOther'] as const)('%s places no order while a payment is under way', async (method) => {
  await open([sold(1)])
  const orders = (['nativePreorder', 'getWxShareOrder'] as const).map((name) =>
    jest.spyOn(wxPayApi, name).mockReturnValue(new Promise<never>(() => {})),
  )
  let end = (_: PayResult) => {}
  const payment = () =>
    new Promise<PayResult>((resolve) => {
      end = resolve
    })
  await act(async () => void onePayment('', payment))
  act(() => page.choice.setMethod(method))
  for (const count of [0, 1]) {
    act(() => page.pay())
    await pass(1000)
    expect(orders.flatMap(({ mock }) => mock.calls)).toHaveLength(count)
    await act(async () => end(PAID))
  }
})

describe('an order for somebody else takes the coupon, and says when it comes back', () => {
  const place = async (method: 'qrCodePay' | 'payByOther') => {
    await open([sold(1)])
    jest.spyOn(wxPayApi, 'getWxShareOrder').mockResolvedValue({})
    jest.spyOn(wxPayApi, 'nativePreorder').mockResolvedValue({ code_url: 'png', out_trade_no: '1' })
    act(() => page.choice.setMethod(method))
    act(() => page.choice.setCoupon(coupon))
    act(() => page.pay())
    // The order holds the coupon, and the reload hasn't ended.
    jest.spyOn(couponApi, 'getCouponList').mockReturnValue(new Promise(() => {}))
  }

  test.each([
    ['payByOther', 'stays', ['正在生成订单', '30分钟后未代付优惠券将退还'], 'paypage'],
    ['payByOther', 'leaves', ['正在生成订单', '30分钟后未代付优惠券将退还'], 'index'],
    ['qrCodePay', 'stays', [], 'qrCodePayBox'],
    ['qrCodePay', 'leaves', ['优惠券将于二维码失效十分钟内退还'], 'index'],
  ] as const)('%s, and the parent %s', async (method, way, texts, end) => {
    await place(method)
    if (way === 'leaves') act(() => reset(0, [{ name: 'index', params: {} }]))
    await pass(1200)
    expect(toasts).toEqual(texts)
    expect(topScreen()[0]).toBe(end)
    if (way === 'stays') expect(page.choice.usable).toEqual([])
  })

  test('unless the response was lost: then the coupons are asked for again', async () => {
    await place('payByOther')
    jest.spyOn(wxPayApi, 'getWxShareOrder').mockRejectedValue(new Error('timeout'))
    jest.spyOn(couponApi, 'getCouponList').mockResolvedValue({ coupons_infos: [] })
    await pass(1200)
    expect(page.choice.coupon).toBeUndefined()
  })
})
