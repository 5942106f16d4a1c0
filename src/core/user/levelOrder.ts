import { PATIENCE, withoutToasts } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { isUnanswered } from '@/core/session/send'

/** The study level that was sent last. The next one waits for it: on a slow line it could arrive later, and win. */
let last: Promise<unknown> = Promise.resolve()

/** Sends a study level once the last one has its answer. */
export function sendLevel<Answer>(send: () => Promise<Answer>) {
  const sent = last.then(send)
  last = sent.catch(() => {})
  return sent
}

/**
 * Saves a study level that is newer than the questionnaire's answers. `withdraw` takes those back if they are still waiting
 * to be sent, unless the server refuses the new one.
 */
export function replaceLevel<Answer>(save: () => Promise<Answer>, withdraw: () => Promise<void>) {
  const session = currentSession()
  return sendLevel(async () => {
    if (!isCurrent(session)) throw new Error('Another account is logged in')
    try {
      const answer = await withoutToasts(save, PATIENCE)
      await withdraw()
      return answer
    } catch (failure) {
      // It may have been saved.
      if (isUnanswered(failure)) await withdraw()
      throw failure
    }
  })
}
