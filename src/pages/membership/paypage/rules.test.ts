import type { Coupon, VipPackage } from '@/core/api'
import { priceAfter, usableCoupons } from '../coupons'
import { friendLinkOf, goodsOf, offeredPackages } from './rules'

const sold = (id: number, more: Partial<VipPackage> = {}): VipPackage => ({ id, name: '年卡', price: 2000, ...more })
const coupon = (more: Partial<Coupon>): Coupon => ({
  ...{ id: 42, c_id: 7, cid: 'c', name: '', rule: '', end_time: '2026-06-01T12:00:00', vip_type: ['9'] },
  ...{ coupons_type1: 0, coupons_type2: 0, ...more },
})

const list = [
  sold(1, { weight: 1, ios_weight: 9 }),
  sold(2, { weight: 5, ios_weight: 1, app_version: '3.4.10' }),
  sold(211, { weight: 9 }),
  sold(201, { weight: 3, ios_weight: 5 }),
]

test.each([
  ['by weight', {}, [2, 201, 1]],
  ['by the iOS weight', { isIos: true }, [1, 201, 2]],
  ['without those of a later version', { appVersion: '3.5' }, [201, 1]],
  ['without the one that renews already', { renewedId: 201 }, [2, 1]],
])('packages %s', (_, buyer, ids) => {
  const offered = offeredPackages(list, { isIos: false, appVersion: '3.5.0', ...buyer })
  expect(offered.map(({ id }) => id)).toEqual(ids)
})

test.each([
  [{ coupons_type1: 5.9 }, 1499],
  [{ coupons_type2: 8.5 }, 1599],
  [{ coupons_type1: 5, coupons_type2: 8 }, 1499],
  [{ coupons_type1: 50 }, 1],
  [{ coupons_type2: 0.5 }, 1],
  [{}, 1999],
])('a coupon %j takes 1999 fen to %d', (worth, price) => {
  expect(priceAfter(1999, coupon(worth))).toBe(price)
})

test('a coupon is usable for its packages until its local end time', () => {
  const coupons = [coupon({ id: 1 }), coupon({ id: 2, vip_type: ['99'] }), coupon({ id: 3, end_time: '' })]
  const end = new Date(2026, 5, 1, 12).getTime()
  expect(usableCoupons(coupons, 9, end - 1).map(({ id }) => id)).toEqual([1])
  expect(usableCoupons(coupons, 9, end)).toEqual([])
})

test("a friend's link carries order and goods in the form that the page reads", () => {
  const goods = goodsOf(sold(9), coupon({ coupons_type1: 5 }))
  const link = new URL(friendLinkOf({ out_trade_no: '1' }, '小狐狸', goods, 1000))
  const page = /\/payByOther\?dljson=(.+)&goodjson=(.+)$/.exec(link.searchParams.get('redirect_uri') ?? '')
  expect(link.hash).toBe('#wechat_redirect')
  expect(page?.slice(1).map((text) => decodeURIComponent(atob(text)))).toEqual([
    '{"out_trade_no":"1","wx_nickname":"小狐狸"}',
    '{"total":1500,"description":"年卡-7-42","merchant_goods_id":"vip_buy_9","goods_name":"年卡","quantity":1,"unit_price":2000,"overTime":1801000}',
  ])
})
