import { useSyncExternalStore } from 'react'
import { currentSession, isCurrent, onNewSession } from '@/core/session/secrets'
import { newSignal } from '@/core/utils/newSignal'
import { notePress } from './inFront'
import { isSameSale } from './orders'
import { BUSY, LEFT, type PayResult, refuse } from './payResult'

/** WeChat, Alipay and the App Store don't always respond: after so many ms the user may press again. */
const SILENCE = 3000

type Payment = { goodsId: string; result: Promise<PayResult> }

/** The payments under way, without those whose pay service has been silent for too long. */
const running = new Set<Payment>()
const changes = newSignal()

onNewSession(() => {
  running.clear()
  changes.tell()
})

export const isPaying = () => running.size > 0

/** Whether a payment is under way, wherever it was started: for the pay buttons. */
export const useIsPaying = () => useSyncExternalStore(changes.listen, isPaying)

/**
 * Runs one payment at a time, whoever asks: a second call for the same goods gets the first one's result. `pay` passes
 * the pay service's response through `patiently`, which lets the next payment start after 3 seconds of silence.
 */
export async function onePayment(
  goodsId: string,
  pay: (patiently: <Answer>(answer: Promise<Answer>) => Promise<Answer>) => Promise<PayResult>,
  isPress = true,
): Promise<PayResult> {
  const [other] = running
  if (other && !isSameSale(other.goodsId, goodsId)) refuse(BUSY)
  if (isPress) notePress()
  if (other)
    return other.result.catch((failure) => {
      // The page that began it was left before it came to a payment. This press still wants one, and may be long ago.
      if (failure === LEFT) return onePayment(goodsId, pay, false)
      throw failure
    })

  const session = currentSession()
  const hold = () => {
    if (isCurrent(session)) running.add(payment)
    changes.tell()
  }
  const release = () => {
    running.delete(payment)
    changes.tell()
  }
  const patiently = <Answer>(answer: Promise<Answer>) => {
    const timer = setTimeout(release, SILENCE)
    return answer.finally(() => {
      clearTimeout(timer)
      hold()
    })
  }
  const payment: Payment = {
    goodsId,
    result: Promise.resolve()
      .then(() => pay(patiently))
      .finally(release),
  }
  hold()
  return payment.result
}
