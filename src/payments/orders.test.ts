import { alipayOrderOf, firstDebitDate, formatDateTime, qrOrderOf } from './orders'

const goods = { id: 'vip_buy_9', name: '年卡', title: '会员年卡-7-42', price: 1990, listPrice: 2500 }

test.each([
  [new Date(2026, 2, 5), '2026-4-5'],
  [new Date(2026, 11, 31), '2027-1-31'],
  [new Date(2026, 0, 31), '2026-2-28'],
  [new Date(2028, 0, 30), '2028-2-29'],
  [new Date(2026, 4, 31), '2026-6-30'],
])('a renewal signed on %s is first debited on %s', (today, date) => {
  expect(firstDebitDate(today)).toBe(date)
})

test('a QR order expires in UTC+8, while the time to show stays local', () => {
  expect(qrOrderOf(goods, Date.parse('2026-12-31T20:05:09Z'))).toMatchObject({
    time_expire: '2027-01-01T04:05:09+08:00',
    amount: { total: 1990 },
    detail: { goods_detail: [{ unit_price: 2500 }] },
  })
  expect(formatDateTime(new Date(2026, 2, 5, 9, 7, 1))).toBe('2026-03-05T09:07:01')
})

test.each([
  [undefined, 'QUICK_MSECURITY_PAY', undefined],
  [0, 'QUICK_MSECURITY_PAY', undefined],
  ['', 'QUICK_MSECURITY_PAY', undefined],
  [19.9, 'CYCLE_PAY_AUTH', '19.9'],
])('with the renewal price %j an Alipay order is %s', (renewalPrice, product_code, debit) => {
  const order = alipayOrderOf({ ...goods, renewalPrice })
  expect(order).toMatchObject({ product_code, total_amount: '19.9', goods_detail: [{ price: '25' }] })
  expect(order.agreement_sign_params?.period_rule_params.single_amount).toBe(debit)
})
