import { useEffect, useRef, useState } from 'react'
import { actionEnded } from '@/core/api/cache'
import { useIsOnTop } from '@/core/navigation/useIsOnTop'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { ClientError } from '@/core/session/failures'
import { send } from '@/core/session/send'
import { type Grant, reloadGranted } from './reloadGranted'

const REFUSED = '没有成功，请稍后再试'
const CHECKING = '没有收到结果，正在为你确认'
const CHECKED = '已经确认，请看最新的结果'
const OFFLINE = '网络开小差了，请稍后再试'

type Options<Input extends unknown[], Answer> = {
  /** What the server may have changed for the account. It is reloaded after a grant and after a lost response. */
  grants?: Grant
  /**
   * Reloads of what else it may have changed: a list, the week. They resolve to whether that succeeded, or to nothing
   * if it goes on in the background.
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

/**
 * Sends a request that spends, grants or saves: one at a time, never repeated by itself. `isBusy` lasts until what may
 * have changed has been reloaded. If that fails, the next press reloads instead of sending, so that nobody pays twice.
 */
export function useAction<Input extends unknown[], Answer>(
  request: (...input: Input) => Promise<Answer>,
  options: Options<Input, Answer> = {},
) {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)
  const isOutdated = useRef(false)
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

  /** Reloads what may have changed, and resolves to whether all of it has arrived. */
  const update = async () => {
    const { grants, reload = [] } = latest.current
    const loads = [...reload.map((load) => load()), ...(grants ? [reloadGranted(grants)] : [])]
    const results = await Promise.all(loads.map((load) => Promise.resolve(load).catch(() => false)))
    isOutdated.current = results.includes(false)
    return results.length > 0 && results.every(Boolean)
  }

  const attempt = async (input: Input) => {
    const choice = choices.current
    const isChosen = () => choice === choices.current
    const isWanted = () => isChosen() && (latest.current.isOnTop ?? isOnTop)()

    if (isOutdated.current) {
      await update()
      if (isWanted()) ToastCustom(isOutdated.current ? OFFLINE : (latest.current.unansweredText ?? CHECKED), 2000)
      // What was to be confirmed may have been granted already.
      if (isChosen() && !isOutdated.current) latest.current.onEnd?.()
      return
    }

    const sent = await send(() => request(...input))
    if (sent.end === 'late') return
    actionEnded()
    const { onEnd, onRefused, onGranted, onDone, onLate, unansweredText = CHECKING } = latest.current
    if (isChosen()) onEnd?.()
    if (sent.end === 'refused') {
      if (!isWanted()) return
      if (onRefused) onRefused(sent.failure, ...input)
      else toastRefusal(sent.failure)
      return
    }
    if (sent.end === 'granted') {
      onGranted?.(sent.answer, ...input)
      const tell = isWanted() ? onDone : onLate
      tell?.(sent.answer, ...input)
    } else if (isWanted()) ToastCustom(unansweredText, 2500)
    const isKnown = await update()
    if (sent.end === 'unanswered' && isKnown && isWanted()) ToastCustom(CHECKED, 2000)
  }

  const run = async (...input: Input) => {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    // Not `try`/`finally`, which React Compiler can't compile.
    await attempt(input).finally(() => {
      isRunning.current = false
      setIsBusy(false)
    })
  }
  return { run, isBusy }
}
