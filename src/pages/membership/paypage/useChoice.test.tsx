import { useState } from 'react'
import { act } from 'react-test-renderer'
import { type Coupon, couponApi, type VipPackage } from '@/core/api'
import { showToast } from '@/core/ports/toast'
import { setBindNum, setLogin, store } from '@/core/store'
import { withQueryToast } from '@/payments/payStatus'
import { wxPayApi } from '@/payments/wechatPay'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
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
    page = { choice, pay: usePayAction(choice), setPackages }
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

test('while a payment has no answer, only a press after 3 seconds pays anew', async () => {
  await open([sold(1)])
  const preorder = jest.spyOn(wxPayApi, 'preorder').mockReturnValue(new Promise(() => {}))
  for (const wait of [2999, 1, 0]) {
    act(() => page.pay())
    await pass(wait)
  }
  expect(preorder).toHaveBeenCalledTimes(2)
})

test.each([
  ['wechat', 'preorder'],
  ['qrCodePay', 'nativePreorder'],
  ['payByOther', 'getWxShareOrder'],
] as const)('%s places no order until the server has confirmed the last payment', async (method, request) => {
  await open([sold(1)])
  const order = jest.spyOn(wxPayApi, request).mockReturnValue(new Promise<never>(() => {}))
  withQueryToast(new Promise((confirm) => setTimeout(confirm, 1000, '支付成功')))
  act(() => page.choice.setMethod(method))
  for (const orders of [0, 1]) {
    act(() => page.pay())
    await pass(1000)
    expect(order).toHaveBeenCalledTimes(orders)
  }
})

test("a friend's order takes the coupon, and says when it comes back", async () => {
  await open([sold(1)])
  const order = jest.spyOn(wxPayApi, 'getWxShareOrder').mockResolvedValue({})
  act(() => page.choice.setMethod('payByOther'))
  act(() => page.choice.setCoupon(coupon))
  act(() => page.pay())
  await pass(1200)
  expect(order).toHaveBeenCalledWith(expect.objectContaining({ total: 1500, description: '1-7-42' }))
  expect(page.choice.coupon).toBeUndefined()
  expect(toasts).toEqual(['正在生成订单', '30分钟后未代付优惠券将退还'])
})
