import { useEffect, useEffectEvent, useState } from 'react'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { wxPayApi } from './wechatPay'

const INTERVAL = 4000
const SUCCESS_SHOWN = 500

/**
 * Polls a QR order while the screen is open, and returns its `trade_state`. The first "SUCCESS" is final. `onPaid`
 * follows it once, after the user has seen it; also when the screen has closed meanwhile, but never for another account.
 */
export function useQrOrder(out_trade_no: string | undefined, onPaid: () => void) {
  const [latest, setLatest] = useState<{ out_trade_no: string; state?: string }>()
  const reportPaid = useEffectEvent(onPaid)

  useEffect(() => {
    if (!out_trade_no) return
    const session = currentSession()
    const poll = { sent: 0, newestAnswered: 0, isPaid: false, isOpen: true }

    const timer = setInterval(async () => {
      poll.sent += 1
      const query = poll.sent
      const state = (await wxPayApi.getOrder({ out_trade_no }).catch(() => undefined))?.trade_state
      if (!state || poll.isPaid || !isCurrent(session)) return
      if (state === 'SUCCESS') {
        poll.isPaid = true
        clearInterval(timer)
        setTimeout(() => isCurrent(session) && reportPaid(), SUCCESS_SHOWN)
      } else if (query < poll.newestAnswered) return
      poll.newestAnswered = query
      if (poll.isOpen) setLatest({ out_trade_no, state })
    }, INTERVAL)

    return () => {
      poll.isOpen = false
      clearInterval(timer)
    }
  }, [out_trade_no])

  return (latest?.out_trade_no === out_trade_no && latest?.state) || 'NOTPAY'
}
