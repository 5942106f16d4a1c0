import { detailOf } from '@/core/session/client'
import { OLD_CLIENT_KEY, sendEncrypted } from '@/core/session/logins'

export type Refusal = { code?: number; msg?: string }

/**
 * Encrypts and sends a credential to bind or verify. `send` returns false if it skipped the request. `refusal` is the
 * server's error. It is absent if nothing was sent (no WeChat result, or the client key couldn't be renewed) or if the
 * server couldn't decrypt the retry either.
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
