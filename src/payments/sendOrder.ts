import { send } from '@/core/session/send'
import { LEFT } from './payResult'

/**
 * Has the server place an order, and waits as long as for whatever spends: an order whose response is given up would
 * hold its coupon, and nobody could pay it.
 */
export async function sendOrder<Answer>(request: () => Promise<Answer>) {
  const sent = await send(request)
  if (sent.end === 'granted') return sent.answer
  if (sent.end === 'late') throw LEFT
  throw sent.end === 'refused' ? sent.failure : new Error('No response to the order')
}
