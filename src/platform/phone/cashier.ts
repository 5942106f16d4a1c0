/**
 * How the user's next payment ends. "closed": the pay app reports success, but the server has closed the order.
 * "unconfirmed": the pay app reports success, and the server never hears of it.
 * "unheard": the user pays, and the app never hears of it, as when it is killed behind the pay app. "unanswered": nobody
 * pays, and the app doesn't hear of that either.
 */
export type PayEnding = 'paid' | 'cancelled' | 'failed' | 'closed' | 'unconfirmed' | 'unheard' | 'unanswered'

/** Simulates the payment provider's callback to the server. The sandbox puts the callback URL into the order. */
export async function notifyServer(address: unknown, ending: PayEnding) {
  if (typeof address === 'string' && ['paid', 'closed', 'unheard'].includes(ending))
    await fetch(address, { method: 'POST', body: JSON.stringify({ isClosed: ending === 'closed' }) })
  if (ending === 'unheard' || ending === 'unanswered') return new Promise<never>(() => {})
}
