import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { navigationRef, reset } from '@/core/navigation'
import { currentSession, isCurrent, isLoginUnconfirmed, loggedOut } from '@/core/session/secrets'
import { noteSuccess, onRecovery, waitAfterFailure } from '@/core/utils/backoff'
import { closeOneKeyLogin } from '@/pages/account/oneKeyLogin'
import { onAppState } from '@/platform/appState'
import { enterAccount, type FirstRoute } from './boot'

/** Stands for the stored login in `backoff`. */
const storedLogin = {}

const FIRST_WAIT = 2000
/** While the start screen or the login shows, nothing else finds out that the server is back. */
const LONGEST_WAIT = 40_000

/**
 * Once the app has booted, tries the stored login again until the server has confirmed or refused it. `onAnswer` gets the
 * first route then. A user who has gone to the login meanwhile is let in from there. Returns a function that tries at
 * once, for a press.
 */
export function useStoredLogin(hasBooted: boolean, onAnswer: (first: FirstRoute) => void) {
  const running = useRef<Promise<boolean>>(undefined)
  const [failures, setFailures] = useState(0)

  const goOn = (route: FirstRoute, session: number) => {
    if (!navigationRef.isReady()) return onAnswer(route)
    // Somebody has logged in at the login.
    if (!isCurrent(session)) return
    if (route !== 'index') return loggedOut()
    closeOneKeyLogin()
    reset(0, [{ name: 'index' }])
  }
  /** Resolves to whether the server has answered. */
  const ask = async () => {
    if (navigationRef.isReady() && !isLoginUnconfirmed()) return true
    const session = currentSession()
    const route = await enterAccount().catch(() => undefined)
    if (route) {
      noteSuccess(storedLogin)
      goOn(route, session)
    } else setFailures((count) => count + 1)
    return route !== undefined
  }
  /** Calls made while an attempt runs wait for that one. */
  const attempt = () => {
    if (running.current) return running.current
    running.current = ask().finally(() => {
      running.current = undefined
    })
    return running.current
  }
  const retry = useEffectEvent(attempt)
  useEffect(() => {
    if (!hasBooted || !isLoginUnconfirmed()) return
    const timer = setTimeout(retry, waitAfterFailure(storedLogin, FIRST_WAIT, LONGEST_WAIT))
    const stops = [
      onRecovery(retry),
      onAppState((state) => {
        if (state === 'active') retry()
      }),
    ]
    return () => {
      clearTimeout(timer)
      for (const stop of stops) stop()
    }
  }, [hasBooted, failures])

  return async () => {
    // What is under way may still wait for the server as it was.
    const isOld = running.current !== undefined
    if (!(await attempt()) && isOld) await attempt()
  }
}
