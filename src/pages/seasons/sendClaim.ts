import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { refreshStars } from '@/core/user/stars'

/**
 * Sends a claim and refreshes the star balance after it. Resolves to whether the current account was granted it. A
 * failure is toasted unless `isQuiet`.
 */
export function sendClaim(request: () => Promise<unknown>, { isQuiet = false } = {}) {
  const session = currentSession()
  return request().then(
    () => {
      if (isCurrent(session)) refreshStars()
      return isCurrent(session)
    },
    (failure) => {
      if (!isQuiet && isCurrent(session)) ToastCustom(messageOf(failure, '领取失败'), 2000)
      return false
    },
  )
}
