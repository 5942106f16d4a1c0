/** How the user's next payment ends. "closed": the pay app reports success, but the server has closed the order. */
export type PayEnding = 'paid' | 'cancelled' | 'failed' | 'closed' | 'unanswered'

/** Simulates the payment provider's callback to the server. The sandbox puts the callback URL into the order. */
export async function notifyServer(address: unknown, ending: PayEnding) {
  if (ending === 'unanswered') return new Promise<never>(() => {})
  if (typeof address !== 'string' || (ending !== 'paid' && ending !== 'closed')) return
  await fetch(address, { method: 'POST', body: JSON.stringify({ isClosed: ending === 'closed' }) })
}
