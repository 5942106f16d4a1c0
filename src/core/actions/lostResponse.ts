import { delay } from 'es-toolkit/promise/delay'
import { actionEnded } from '@/core/api/cache'
import { ToastCustom } from '@/core/ports/toast'
import { send } from '@/core/session/send'
import { waitAfterFailure } from '@/core/utils/backoff'
import { type ActionState, actionState, type LostPurchase } from './underWay'

const UNANSWERED = '没有收到结果，没成功就再试一次'
/** Often the screen has long shown that it was successful: this mustn't ask to try again. */
const UPDATED = '信息已更新'
const CHECKING = '没有收到结果，正在为你确认'
const NOT_DONE = '刚才没有成功，请再试一次'
const UNKNOWN = '网络开小差了，还不知道有没有成功'

/** A slow server may still carry out a request this many ms after the app has given up. */
export const LATE_EFFECT = 10_000

let hideLast: (() => void) | undefined

/** Hides the last word about a lost response. */
export const hideNotice = () => hideLast?.()

function notify(text: string) {
  hideNotice()
  hideLast = ToastCustom(text, 2500)
}

/** One press of an action, and the request that it sent. */
export type Press = {
  /** The action's name. */
  name: string
  /** What it buys, such as the good's id. */
  item: unknown
  /** Its account is still logged in, */
  isOwn: () => boolean
  /** and its screen is on top, */
  isHere: () => boolean
  /** and the user hasn't chosen anything else. */
  isWanted: () => boolean
  /** Sets the action's state; without one, the next press is free. */
  proceed: (state?: ActionState) => unknown
  /** Reloads all that the request may have changed, and resolves to the result of each. */
  update: () => Promise<unknown[]>
}

/**
 * After a lost response to what the server refuses a second time: the next press sends it again. What may have changed is
 * reloaded at once, and once more when the server can't act any longer.
 */
export async function updateTwice({ name, isWanted, proceed, update }: Press) {
  const state: ActionState = { phase: 'unanswered' }
  const isLatest = () => actionState(name) === state
  if (isWanted()) notify(UNANSWERED)
  proceed(state)
  update()
  await delay(LATE_EFFECT)
  if (!isLatest()) return
  actionEnded()
  const results = await update()
  if (!isLatest() || results.includes(false)) return
  proceed()
  if (results.includes(true) && isWanted()) notify(UPDATED)
}

/**
 * After a lost response to what the server would sell twice: nothing more is sent until it is known whether the request
 * has taken effect. `find` resolves to its answer, or to undefined if there is none; `finish` goes on with the answer.
 * Who has closed the confirmation meanwhile is told, too.
 */
export async function findOut<Answer>(
  press: Press,
  find: () => Promise<Answer | undefined>,
  finish: (answer: Answer) => Promise<void>,
) {
  const { item, isOwn, isHere, isWanted, proceed, update } = press
  let timer: ReturnType<typeof setTimeout> | undefined

  /** Resolves to whether it has taken effect so far, or to undefined if that can't be looked up. */
  const look = async () => {
    proceed({ phase: 'updating' })
    const found = await send(find)
    if (found.end !== 'granted') return undefined
    if (found.answer === undefined) return false
    actionEnded()
    await finish(found.answer)
    return true
  }

  /** The last look, since the server can't act any longer. If it fails, it is repeated after a while, or at the next press. */
  const check = async () => {
    clearTimeout(timer)
    // Another account's purchases say nothing about this one.
    if (!isOwn()) return undefined
    const isDone = await look()
    if (isDone === undefined) {
      timer = setTimeout(checkUnasked, waitAfterFailure(check))
      proceed({ phase: 'unanswered', lost: { item, check } })
    } else if (!isDone) {
      proceed()
      update()
    }
    return isDone
  }
  /** Without a press, which would be sent now, the user is told if there was no effect. */
  const checkUnasked = async () => {
    const isDone = await check()
    if (isDone === false && isHere()) notify(NOT_DONE)
    return isDone
  }

  if (isWanted()) notify(CHECKING)
  const lateEffect = delay(LATE_EFFECT)
  if (await look()) return
  await lateEffect
  if ((await checkUnasked()) === undefined && isHere()) notify(UNKNOWN)
}

/** Checks the lost purchase, and resolves to whether the next press may be sent. */
export async function maySendAfter(lost: LostPurchase, { item, isHere, isWanted }: Press) {
  const wasDone = await lost.check()
  if (wasDone === undefined && isHere()) notify(UNKNOWN)
  // Who has pressed again for the same thing wants it once.
  if (wasDone === undefined || (wasDone && item === lost.item)) return false
  return isWanted()
}
