import { useEffect, useId, useRef } from 'react'
import { actionEnded } from '@/core/api/cache'
import { useIsOnTop } from '@/core/navigation/useIsOnTop'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { ClientError, reportMistake } from '@/core/session/failures'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import { store } from '@/core/store'
import { refreshStars } from '@/core/user/stars'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { isRecent } from '@/core/utils/isRecent'
import { type ActionState, actionState, setActionState, useActionPhase } from './underWay'

const REFUSED = '没有成功，请稍后再试'
const CHECKING = '没有收到结果，正在为你确认'
const CHECKED = '已经确认，请看最新的结果'
const UPDATED = '信息已更新，请再试一次'
const OFFLINE = '网络开小差了，请稍后再试'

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
  /** Toasted when the response was lost. By default, that the result is being checked. */
  unansweredText?: string
}

/** The server's reason, or the client's own for what it didn't send. */
export function toastRefusal(failure: unknown, fallback = REFUSED) {
  const isTooFast = failure instanceof ClientError && failure.code === 429
  ToastCustom(isTooFast ? failure.message : messageOf(failure, fallback), 2000)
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

/**
 * Sends a request that spends, grants or saves: one at a time, never repeated by itself. `isSending` lasts until the
 * response: until then the request can't be taken back, so its confirmation must stay. `isBusy` also covers the reload
 * of what the next one is chosen from. After a lost response, the next press asks for the truth instead of sending: while
 * `isInDoubt`, call `run` even if the balance seems too low, since this very request may have spent it.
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

  /** Reloads all that may have changed, and resolves to the result of each. */
  const update = () => {
    const { grants, reload = [] } = latest.current
    const account = grants === 'account' ? [() => store.dispatch(setUserInfoAsync())] : []
    return runAll([...reload, ...(grants ? [refreshStars] : []), ...account])
  }

  const run = async (...input: Input) => {
    const before = actionState(name)
    if (before?.phase === 'sending' || before?.phase === 'updating') return

    const session = currentSession()
    const proceed = (state?: ActionState) => isCurrent(session) && setActionState(name, state)
    const choice = choices.current
    const isChosen = () => choice === choices.current
    const isWanted = () => isChosen() && (latest.current.isOnTop ?? isOnTop)()

    if (before) {
      const mayStillCome = before.phase === 'unanswered' && isRecent(before.at, LATE_EFFECT)
      proceed({ phase: 'updating' })
      const isKnown = !(await update()).includes(false)
      proceed(isKnown && !mayStillCome ? undefined : before)
      const known = before.phase === 'outdated' ? UPDATED : (latest.current.unansweredText ?? CHECKED)
      if (isWanted()) ToastCustom(isKnown ? known : OFFLINE, 2000)
      // What was to be confirmed may have been granted already.
      if (isChosen() && isKnown) latest.current.onEnd?.()
      return
    }

    proceed({ phase: 'sending' })
    const sent = await send(() => request(...input))
    const { onEnd, onRefused, onGranted, onDone, onLate, unansweredText = CHECKING } = latest.current
    if (sent.end !== 'late') actionEnded()
    if (isChosen()) tell(() => onEnd?.())
    if (sent.end === 'late') return
    if (sent.end === 'refused') {
      proceed()
      // Somebody else may have been there: what was offered here is out of date.
      update()
      if (!isWanted()) return
      if (onRefused) onRefused(sent.failure, ...input)
      else toastRefusal(sent.failure)
      return
    }

    proceed({ phase: 'updating' })
    if (sent.end === 'granted') {
      tell(() => onGranted?.(sent.answer, ...input))
      const show = isWanted() ? onDone : onLate
      tell(() => show?.(sent.answer, ...input))
      const { grants, reload = [] } = latest.current
      const lists = runAll(reload)
      // The next one may cost stars too. The account repeats by itself whatever of it fails to load.
      if (grants === 'account') store.dispatch(setUserInfoAsync())
      if (grants) await refreshStars()
      proceed((await lists).includes(false) ? { phase: 'outdated' } : undefined)
      return
    }
    const at = Date.now()
    if (isWanted()) ToastCustom(unansweredText, 2500)
    const results = await update()
    // What reloads nothing, or in the background, may be sent twice without harm.
    const needsTruth = results.some((result) => result !== undefined)
    proceed(needsTruth ? { phase: 'unanswered', at } : undefined)
  }

  return {
    run,
    isSending: phase === 'sending',
    isBusy: phase === 'sending' || phase === 'updating',
    isInDoubt: phase === 'unanswered' || phase === 'outdated',
  }
}
