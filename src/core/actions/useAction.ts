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
import { findOut, hideNotice, maySendAfter, updateTwice } from './lostResponse'
import { type ActionState, actionState, setActionState, useActionPhase } from './underWay'

const REFUSED = '没有成功，请稍后再试'

/** What the server would sell twice needs a name, or another screen could buy it meanwhile. */
type Named = { name: string } | { findAnswer?: undefined }

type Options<Input extends unknown[], Answer> = Named & {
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
   * Only for what the server would sell twice: looks whether a request whose response was lost has taken effect. Resolves
   * to its answer, or to undefined if there is none. Nothing more is sent until that is known. Anything else is simply sent
   * again at the next press: the server refuses a second time.
   */
  findAnswer?: (...input: Input) => Promise<Answer | undefined>
  /**
   * Belongs to `findAnswer`: what is bought, such as the good's id. If the lost request turns out to have taken effect, the
   * next press isn't sent for the same thing, but for another one it is.
   */
  itemOf?: (...input: Input) => unknown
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

  /** Reloads all that may have changed, and resolves to the result of each. */
  const update = () => {
    const { grants, reload = [] } = latest.current
    const account = grants === 'account' ? [() => store.dispatch(setUserInfoAsync())] : []
    return runAll([...reload, ...(grants ? [refreshStars] : []), ...account])
  }

  /** What was asked for by one press, and whether the user still wants to know how it ends. */
  const newPress = (input: Input) => {
    const session = currentSession()
    const choice = choices.current
    const isOwn = () => isCurrent(session)
    const isChosen = () => choice === choices.current
    const isHere = () => isOwn() && (latest.current.isOnTop ?? isOnTop)()
    return {
      name,
      item: latest.current.itemOf?.(...input),
      isOwn,
      isHere,
      isWanted: () => isChosen() && isHere(),
      end: () => isChosen() && tell(() => latest.current.onEnd?.()),
      proceed: (state?: ActionState) => isOwn() && setActionState(name, state),
      update,
    }
  }

  const run = async (...input: Input) => {
    const before = actionState(name)
    if (before?.phase === 'sending' || before?.phase === 'updating') return

    const press = newPress(input)
    const { isWanted, end, proceed } = press
    if (before?.lost && !(await maySendAfter(before.lost, press))) return

    /** The request was granted, as its response says, or as has been found out since. */
    const finish = async (answer: Answer) => {
      hideNotice()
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

    proceed({ phase: 'sending' })
    const sent = await send(() => request(...input))
    if (sent.end === 'late') return end()
    actionEnded()
    if (sent.end === 'granted') return finish(sent.answer)
    const { findAnswer, onRefused } = latest.current
    if (sent.end === 'unanswered' && findAnswer) return findOut(press, () => findAnswer(...input), finish)
    end()
    if (sent.end === 'unanswered') return updateTwice(press)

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
