import { sumBy } from 'es-toolkit/math/sumBy'
import { LATE_EFFECT } from '@/core/actions/lostResponse'
import { taskApi } from '@/core/api'
import { withoutShared } from '@/core/api/shared'
import { PATIENCE } from '@/core/session/client'
import { isDecided, type Sent, send } from '@/core/session/send'
import { restOfDay, serverTime } from '@/core/session/serverDay'
import { listOf, numberOf } from '@/core/utils/safe'
import { MINUTE } from '@/core/utils/time'
import { createDailyTasks } from './createDailyTasks'

/** When a report was sent: what the server had counted before, and until when it may still count this one. */
export type Attempt = { count?: number; until: number }

/** How often the tasks of the season's activities have been done. Undefined if the server doesn't tell. */
async function countActivities() {
  const { tasking_list } = await withoutShared(() => taskApi.getTaskList({ belongs: 2 }))
  return Array.isArray(tasking_list)
    ? sumBy(listOf(tasking_list), ({ complete_times }) => numberOf(complete_times))
    : undefined
}

/** How long a practice waits for a list that fails, in ms: longer than two attempts lie apart. */
const LONGEST_WAIT = 10 * MINUTE

/** Whether the server answers, and only the list fails: maybe until the day is over, and with it the child's practice. */
const isListAway = async (at: number) =>
  (serverTime() - at > LONGEST_WAIT || restOfDay() < LONGEST_WAIT) && isDecided(await send(createDailyTasks))

/**
 * Sends the report of a season's task, which the server counts each time. After a lost response, it is sent again only if
 * the server hasn't counted it, and no longer can. `at` is when the task was done, by the server's time, and `last` the last
 * attempt, if any; `note` stores this one.
 */
export async function sendCounted(
  request: () => Promise<Sent<unknown>>,
  { at, attempt: last }: { at: number; attempt?: Attempt },
  note: (attempt: Attempt) => void,
): Promise<Sent<unknown>> {
  const wait = last ? last.until - Date.now() : 0
  // A longer one means that the clock was set back.
  if (wait > 0 && wait <= PATIENCE + LATE_EFFECT) return { end: 'unanswered' }
  const counted = await send(countActivities)
  if (!isDecided(counted)) {
    // Only once: after a lost response, nobody could tell whether it has counted.
    const mayGoUncounted = counted.end === 'unanswered' && !last && (await isListAway(at))
    if (!mayGoUncounted) return counted
  }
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
