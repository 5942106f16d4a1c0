import { useState } from 'react'
import { onceWithin } from '@/core/utils/onceWithin'
import { isConfirmingPayment } from './payStatus'

/**
 * Returns a check of whether a press may start a payment: at most one in 3 seconds, and none while the server is
 * confirming the last one. It is a throttle, not a lock, because WeChat and Alipay don't always respond.
 */
export function usePayThrottle() {
  const [isFirstPress] = useState(() => onceWithin(3000))
  return () => !isConfirmingPayment() && isFirstPress()
}
