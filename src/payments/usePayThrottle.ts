import { useState } from 'react'
import { onceWithin } from '@/core/utils/onceWithin'
import { isConfirmingPayment } from './payStatus'

/**
 * Returns a check for a pay button: may this press start a payment? One may in 3 seconds, since WeChat and Alipay
 * don't always answer, and none while the server is confirming the last one.
 */
export function usePayThrottle() {
  const [isFirstPress] = useState(() => onceWithin(3000))
  return () => !isConfirmingPayment() && isFirstPress()
}
