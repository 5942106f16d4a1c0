import type { AxiosError, AxiosResponse } from 'axios'
import { detailOf, PATIENCE, withoutToasts } from './client'
import { ClientError, isRefusal, reportMistake } from './failures'
import { currentSession, isCurrent } from './secrets'

/**
 * How a request that spends, grants or saves has ended:
 * - granted: the server did it.
 * - refused: the server said no, or it was never asked. Nothing has changed.
 * - unanswered: nobody knows whether it took effect.
 * - late: another account is logged in by now, or none.
 */
export type Sent<Answer> =
  { end: 'granted'; answer: Answer } | { end: 'refused'; failure: unknown } | { end: 'unanswered' } | { end: 'late' }

/** Whether the server has decided. The client's own failures say nothing: no valid token, too many requests. */
export const isDecided = (sent: Sent<unknown>) =>
  sent.end === 'granted' || (sent.end === 'refused' && !(sent.failure instanceof ClientError))

/** Whether a request failed without the server's decision: no network, a time-out, a 5xx. */
export function isUnanswered(failure: unknown) {
  // The client's own failures: -1 for no network, else the status. A 5xx may come from a gateway, after the server acted.
  if (failure instanceof ClientError) return failure.code === -1 || failure.code >= 500
  const { isAxiosError, config } = (failure ?? {}) as AxiosError
  if (isAxiosError) return true
  // The server gives its reason when it refuses. A gateway's 403 or 404 has none. Any other error came before the request
  // was sent.
  if (config) return !isRefusal({ response: failure as AxiosResponse } as AxiosError) || detailOf(failure) === undefined
  return !(failure instanceof Error) && detailOf(failure) === undefined
}

/**
 * Sends a request that spends, grants or saves, and never rejects. Failures without a word from the server show no
 * toast. Use `useAction` in components: it also tells the user, and reloads what may have changed.
 */
export async function send<Answer>(request: () => Promise<Answer>): Promise<Sent<Answer>> {
  const session = currentSession()
  const sent: Sent<Answer> = await withoutToasts(request, PATIENCE).then(
    (answer) => ({ end: 'granted', answer }),
    (failure) => {
      reportMistake(failure)
      return isUnanswered(failure) ? { end: 'unanswered' } : { end: 'refused', failure }
    },
  )
  return isCurrent(session) ? sent : { end: 'late' }
}
