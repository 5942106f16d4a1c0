import { resultOf } from './rules'

test.each([
  [1, false, { dialog: 'code' }],
  [1, true, { toast: '风筝兑换成功，请前往<我的订单>联系客服', ms: 2000 }],
  [2, false, { toast: '风筝兑换成功', ms: 1500 }],
  [0, true, { dialog: 'success' }],
  [3, false, { dialog: 'success' }],
])('a good of type %d, without rights %s, ends in %j', (type, cantChange, result) => {
  expect(resultOf({ goods_type: type, title: '风筝' }, cantChange)).toEqual(result)
})
