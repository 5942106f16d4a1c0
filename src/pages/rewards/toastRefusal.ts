import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'

/** Shows why the server refused. The HTTP client reports the failures that have no such message. */
export function toastRefusal(failure: unknown) {
  const message = messageOf(failure, '')
  if (message) ToastCustom(message, 2000)
}
