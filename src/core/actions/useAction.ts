import { delay } from 'es-toolkit/promise/delay'
import { useEffect, useId, useRef } from 'react'
import { actionEnded } from '@/core/api/cache'
import { useIsOnTop } from '@/core/navigation/useIsOnTop'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { ClientError, reportMistake } from '@/core/session/failures'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import { serverTime } from '@/core/session/serverDay'
import { store } from '@/core/store'
import { refreshStars } from '@/core/user/stars'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { waitAfterFailure } from '@/core/utils/backoff'
import { type ActionState, actionState, setActionState, useActionPhase } from './underWay'

const REFUSED = '没有成功，请稍后再试'
const UNANSWERED = '没有收到结果，没成功就再试一次'
const UPDATED = '信息已更新，如果没有成功，请再试一次'
const CHECKING = '没有收到结果，正在为你确认'
const NOT_DONE = '刚才没有成功，请再试一次'
const UNKNOWN = '网络开小差了，还不知道有没有成功'

/** A slow server may still carry out a request this many ms after the app has given up. */
const LATE_EFFECT = 10_000

type Options<Input extends unknown[], Answer> = {
  /**
   * Actions of the same name run one at a time in the whole app, whichever screen has started them: everything that
   * spends needs one. By default, each component has its own.
   */
  name?: string
  /** What the server may have changed for the account: its stars, or also its membership, coins and rights. */
  grants?: 'stars' | 'account'
  /**
   * Reloads of what else it may have changed, from which the next one is chosen: a list, the week. They resolve to
   * whether that succeeded, or to nothing if it goes on in the background.
   */
  reload?: (() => unknown)[]
  /** What the user has chosen, if the component outlives the choice. A response for an earlier one is no longer wanted. */
  choice?: unknown
  /** Whether the screen that asked is still on top. By default, that is the component's own screen. */
  isOnTop?: () => boolean
  /** Granted to this account, also after the screen has closed: what counts, such as analytics. */
  onGranted?: (answer: Answer, ...input: Input) => void
  /** Granted, and this screen or dialog still wants it: what shows. */
  onDone?: (answer: Answer, ...input: Input) => void
  /** Granted, but no longer wanted: at most a toast that names what was granted. */
  onLate?: (answer: Answer, ...input: Input) => void
  /** Refused, and still wanted. By default the server's words are toasted. */
  onRefused?: (failure: unknown, ...input: Input) => void
  /** It has ended, however, and its choice still stands: closes the confirmation. Runs before the others. */
  onEnd?: () => void
  /**
   * Only for what the server would sell twice: looks whether a request that was sent at `since` (the server's time in ms),
   * and whose response was lost, has taken effect. Resolves to its answer, or to undefined if there is none. Nothing more
   * is sent until that is known. Anything else is simply sent again at the next press: the server refuses a second time.
   */
  findAnswer?: (since: number, ...input: Input) => Promise<Answer | undefined>
}

/** The server's reason, or the client's own for what it didn't send. */
export function toastRefusal(failure: unknown, fallback = REFUSED) {
  const isTooFast = failure instanceof ClientError && failure.code === 429
  ToastCustom(isTooFast ? failure.message : messageOf(failure, fallback), 2000)
}

let hideNotice: (() => void) | undefined

/** Says how a request without a response stands, until the next such word, or a success. */
function notify(text: string) {
  hideNotice?.()
  hideNotice = ToastCustom(text, 2500)
}

/** Runs the reloads, and resolves to the result of each. */
const runAll = (reloads: (() => unknown)[]) =>
  Promise.all(reloads.map((reload) => (async () => reload())().catch(() => false)))

/** Runs a callback of the component. A mistake in it is reported, and doesn't leave the action under way for good. */
function tell(callback: () => unknown) {
  try {
    callback()
  } catch (mistake) {
    reportMistake(mistake)
  }
}

/** Waits for a press, `ms` at most, and resolves to what it wants to send. `listen` gets the function for it to call. */
const pressWithin = (ms: number, listen: (ask: (sendAgain: () => void) => void) => void) =>
  new Promise<(() => void) | undefined>((resolve) => {
    const timer = setTimeout(resolve, ms, undefined)
    listen((sendAgain) => {
      clearTimeout(timer)
      resolve(sendAgain)
    })
  })

/**
 * Sends a request that spends, grants or saves: one at a time, never repeated by itself. `isSending` lasts until the
 * response: until then the request can't be taken back, so its confirmation must stay. `isBusy` also covers the reload
 * of what the next one is chosen from. After a lost response, what may have changed is reloaded, and once more when the
 * server can't act any longer. Until then the action `isInDoubt`: call `run` even if the balance seems too low, since
 * this very request may have spent it.
 */
export function useAction<Input extends unknown[], Answer>(
  request: (...input: Input) => Promise<Answer>,
  options: Options<Input, Answer> = {},
) {
  const ownName = useId()
  const name = options.name ?? ownName
  const phase = useActionPhase(name)
  const isOnTop = useIsOnTop()

  // The newest callbacks, since what they read may have changed while the request was under way.
  const latest = useRef(options)
  useEffect(() => {
    latest.current = options
  })
  const choices = useRef(0)
  useEffect(
    () => () => {
      choices.current++
    },
    [options.choice],
  )

  /** What was asked for by one press, and whether the user still wants to know how it ends. */
  const newPress = (input: Input) => {
    const session = currentSession()
    const choice = choices.current
    const isOwn = () => isCurrent(session)
    const isChosen = () => choice === choices.current
    const isHere = () => isOwn() && (latest.current.isOnTop ?? isOnTop)()
    return {
      input,
      isOwn,
      isHere,
      isWanted: () => isChosen() && isHere(),
      proceed: (state?: ActionState) => isOwn() && setActionState(name, state),
      end: () => isChosen() && tell(() => latest.current.onEnd?.()),
    }
  }
  type Press = ReturnType<typeof newPress>

  /** Reloads all that may have changed, and resolves to the result of each. */
  const update = () => {
    const { grants, reload = [] } = latest.current
    const account = grants === 'account' ? [() => store.dispatch(setUserInfoAsync())] : []
    return runAll([...reload, ...(grants ? [refreshStars] : []), ...account])
  }

  const finish = async ({ input, isWanted, proceed, end }: Press, answer: Answer) => {
    hideNotice?.()
    end()
    proceed({ phase: 'updating' })
    const { onGranted, onDone, onLate, grants, reload = [] } = latest.current
    tell(() => onGranted?.(answer, ...input))
    const show = isWanted() ? onDone : onLate
    tell(() => show?.(answer, ...input))
    const lists = runAll(reload)
    // The next one may cost stars too. The account repeats by itself whatever of it fails to load.
    if (grants === 'account') store.dispatch(setUserInfoAsync())
    if (grants) await refreshStars()
    await lists
    proceed()
  }

  /** After a lost response: the next press may send again, and what may have changed is reloaded. */
  const updateTwice = async ({ isWanted, proceed, end }: Press) => {
    end()
    if (isWanted()) notify(UNANSWERED)
    const lost: ActionState = { phase: 'unanswered' }
    const isOpen = () => actionState(name) === lost
    proceed(lost)
    update()
    await delay(LATE_EFFECT)
    if (!isOpen()) return
    actionEnded()
    const results = await update()
    if (!isOpen() || results.includes(false)) return
    proceed()
    if (results.includes(true) && isWanted()) notify(UPDATED)
  }

  /**
   * After a lost response: nothing more is sent until it is known whether this one has taken effect. Who has closed the
   * confirmation meanwhile is told, too.
   */
  const findOut = async (press: Press, find: NonNullable<typeof options.findAnswer>, since: number) => {
    const { input, isOwn, isHere, isWanted, proceed } = press
    /** Resolves to undefined while that can't be looked up. */
    const isDone = async () => {
      // Another account's purchases say nothing about this one.
      if (!isOwn()) return undefined
      proceed({ phase: 'updating' })
      const found = await send(() => find(since, ...input))
      if (found.end !== 'granted') return undefined
      if (found.answer === undefined) return false
      actionEnded()
      await finish(press, found.answer)
      return true
    }
    const lateEffect = delay(LATE_EFFECT)
    if (isWanted()) notify(CHECKING)
    if (await isDone()) return
    await lateEffect

    let wasDone = await isDone()
    if (wasDone === undefined && isHere()) notify(UNKNOWN)
    let sendAgain: (() => void) | undefined
    while (wasDone === undefined && isOwn()) {
      sendAgain = await pressWithin(waitAfterFailure(isDone), (ask) => proceed({ phase: 'unanswered', ask }))
      wasDone = await isDone()
      if (wasDone === undefined && sendAgain) notify(UNKNOWN)
    }
    if (wasDone || !isOwn()) return
    proceed()
    update()
    if (sendAgain) sendAgain()
    else if (isHere()) notify(NOT_DONE)
  }

  const run = async (...input: Input) => {
    const before = actionState(name)
    if (before?.phase === 'sending' || before?.phase === 'updating') return

    const press = newPress(input)
    const { isWanted, proceed, end } = press
    if (before?.ask) return before.ask(() => isWanted() && run(...input))
    proceed({ phase: 'sending' })
    const since = serverTime()
    const sent = await send(() => request(...input))
    if (sent.end === 'late') return end()
    actionEnded()
    if (sent.end === 'granted') return finish(press, sent.answer)
    const { findAnswer, onRefused } = latest.current
    if (sent.end === 'unanswered') return findAnswer ? findOut(press, findAnswer, since) : updateTwice(press)

    end()
    proceed()
    // Somebody else may have been there: what was offered here is out of date.
    update()
    if (!isWanted()) return
    if (onRefused) onRefused(sent.failure, ...input)
    else toastRefusal(sent.failure)
  }

  return {
    run,
    isSending: phase === 'sending',
    isBusy: phase === 'sending' || phase === 'updating',
    isInDoubt: phase === 'unanswered',
  }
}
