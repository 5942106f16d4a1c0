import { useEffect, useEffectEvent, useState } from 'react'
import { useIsOnTop } from '@/core/navigation'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { afterPayment, noteSale, type Seller } from './afterPayment'
import { askPayStatus, type PayState } from './payStatus'

const INTERVAL = 4000
const SUCCESS_SHOWN = 500

/**
 * Polls a QR order while the screen is open, and returns its state. The first "SUCCESS" is final, and ends the
 * payment after the user has seen it. An order that is paid later is found by the order book.
 */
export function useQrOrder(number: string | undefined, seller: Required<Seller>) {
  const [latest, setLatest] = useState<{ number: string; state: PayState }>()
  const isOnTop = useIsOnTop()
  const sale = useEffectEvent(() => ({ ...seller, isOnTop }))

  useEffect(() => {
    if (!number) return
    noteSale(number, sale())
    const session = currentSession()
    const poll = { sent: 0, newestAnswered: 0, isPaid: false, isOpen: true }

    const timer = setInterval(async () => {
      poll.sent += 1
      const query = poll.sent
      const state = await askPayStatus({ service: 'wechat', number })
      if (!state || poll.isPaid || !isCurrent(session)) return
      if (state === 'SUCCESS') {
        poll.isPaid = true
        clearInterval(timer)
        setTimeout(() => isCurrent(session) && afterPayment(number), SUCCESS_SHOWN)
      } else if (query < poll.newestAnswered) return
      poll.newestAnswered = query
      if (poll.isOpen) setLatest({ number, state })
    }, INTERVAL)

    return () => {
      poll.isOpen = false
      clearInterval(timer)
    }
  }, [number])

  return (latest?.number === number && latest?.state) || 'NOTPAY'
}
