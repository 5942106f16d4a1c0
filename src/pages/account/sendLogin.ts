import { detailOf } from '@/core/session/client'
import { OLD_CLIENT_KEY, sendEncrypted } from '@/core/session/logins'

export type Refusal = { code?: number; msg?: string }

/**
 * Sends a login that is to be bound or proved, encrypted; `send` gives false where it sends nothing. No refusal comes
 * where there was nothing to send (WeChat gave no answer, the client key could not be renewed), nor where the server
 * could not read it even the second time.
 */
export async function sendLogin(
  text: () => string | Promise<string>,
  send: (iv: string, data: string) => Promise<unknown>,
): Promise<{ isDone: boolean; refusal?: Refusal }> {
  let refusal: Refusal | undefined
  const sendOnce = async (iv: string, data: string) => {
    try {
      return await send(iv, data)
    } catch (failure) {
      refusal = detailOf(failure) ?? {}
      throw failure
    }
  }
  try {
    return { isDone: (await sendEncrypted(text, sendOnce)) !== false }
  } catch {
    return { isDone: false, refusal: refusal?.code === OLD_CLIENT_KEY ? undefined : refusal }
  }
}
