import { throttle } from 'es-toolkit/function/throttle'
import { newSignal } from './newSignal'

const FIRST_WAIT = 10_000
const LONGEST_WAIT = 5 * 60_000

/** The wait of each subject that keeps failing, in ms and without the random part, and when it ends. */
const waits = new WeakMap<object, { wait: number; end: number }>()

/**
 * Notes that `subject`, such as a query or a report, has failed, and returns after how many ms it may be tried again. Each
 * failure doubles the wait. The random part keeps the attempts of many devices apart. What the user waits for may begin
 * with a shorter wait.
 */
export function waitAfterFailure(subject: object, firstWait = FIRST_WAIT) {
  const wait = Math.min(2 * (waits.get(subject)?.wait ?? firstWait / 2), LONGEST_WAIT)
  const spread = wait * (0.5 + Math.random())
  waits.set(subject, { wait, end: performance.now() + spread })
  return spread
}

/** Whether `subject` may be tried again. For what is asked about regularly, as long as the server answers. */
export const isDue = (subject: object) => performance.now() >= (waits.get(subject)?.end ?? 0)

const recovery = newSignal()

/** A subject that always fails is tried at most this often, in ms, while others recover. */
const tellRecovery = throttle(recovery.tell, FIRST_WAIT)

/** Forgets the failures of `subject`. If there were any, the server is back, and whatever else has failed may follow. */
export function noteSuccess(subject: object) {
  if (waits.delete(subject)) tellRecovery()
}

/** Calls the listener once something that had failed succeeds: it may try again without waiting. */
export const onRecovery = recovery.listen
