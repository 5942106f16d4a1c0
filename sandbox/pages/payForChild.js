/** Pays an order as WeChat would on another phone, and says how it went. */
async function payOrder(order) {
  const response = await fetch(`/ask/pay?order=${encodeURIComponent(order)}`, { method: 'POST' }).catch(() => undefined)
  const { state } = response?.ok ? await response.json() : {}
  const outcomes = { SUCCESS: '支付成功，谢谢你！', CLOSED: '订单已经失效，没有扣款。' }
  document.getElementById('outcome').textContent = outcomes[state] ?? '没有找到这个订单，请稍后再试。'
  return state in outcomes
}
