import { throttle } from 'es-toolkit/function/throttle'
import { onNetworkReturn } from '@/platform/network'
import { newSignal } from './newSignal'
import { MINUTE } from './time'

const FIRST_WAIT = 10_000
const LONGEST_WAIT = 5 * MINUTE

/** The wait of each subject that keeps failing, in ms and without the random part, and when it ends. */
const waits = new WeakMap<object, { wait: number; end: number }>()

/**
 * Notes that `subject`, such as a query or a report, has failed, and returns after how many ms it may be tried again. Each
 * failure doubles the wait. The random part keeps the attempts of many devices apart. What the user waits for may begin
 * with a shorter wait, and end with one.
 */
export function waitAfterFailure(subject: object, firstWait = FIRST_WAIT, longestWait = LONGEST_WAIT) {
  const wait = Math.min(2 * (waits.get(subject)?.wait ?? firstWait / 2), longestWait)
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

onNetworkReturn(recovery.tell)

/**
 * Calls the listener when whatever has failed may be tried again without waiting: the device is connected again, or
 * something else that had failed has succeeded.
 */
export const onRecovery = recovery.listen
