import { sumBy } from 'es-toolkit/math/sumBy'
import { LATE_EFFECT } from '@/core/actions/lostResponse'
import { taskApi } from '@/core/api'
import { withoutShared } from '@/core/api/shared'
import { PATIENCE } from '@/core/session/client'
import { isDecided, type Sent, send } from '@/core/session/send'
import { listOf, numberOf } from '@/core/utils/safe'

/** When a report was sent: what the server had counted before, and until when it may still count this one. */
export type Attempt = { count?: number; until: number }

/** How often the tasks of the season's activities have been done. Undefined if the server doesn't tell. */
async function countActivities() {
  const { tasking_list } = await withoutShared(() => taskApi.getTaskList({ belongs: 2 }))
  return Array.isArray(tasking_list)
    ? sumBy(listOf(tasking_list), ({ complete_times }) => numberOf(complete_times))
    : undefined
}

/**
 * Sends the report of a season's task, which the server counts each time. After a lost response, it is sent again only if
 * the server hasn't counted it, and no longer can. `last` is the last attempt, if any; `note` stores this one.
 */
export async function sendCounted(
  request: () => Promise<Sent<unknown>>,
  last: Attempt | undefined,
  note: (attempt: Attempt) => void,
): Promise<Sent<unknown>> {
  if (last && Date.now() < last.until) return { end: 'unanswered' }
  const counted = await send(countActivities)
  if (!isDecided(counted)) return counted
  const count = counted.end === 'granted' ? counted.answer : undefined
  if (last) {
    // Without a count from before, nobody can tell whether this one was counted.
    const isDone = last.count === undefined || (count !== undefined && count !== last.count)
    if (isDone) return { end: 'granted', answer: undefined }
    if (count === undefined) return { end: 'unanswered' }
  }
  // The app may be closed before the response.
  note({ count, until: Date.now() + PATIENCE + LATE_EFFECT })
  const sent = await request()
  note({ count, until: Date.now() + LATE_EFFECT })
  return sent
}
