import { useEffect, useEffectEvent, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadFailure, Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { sheet } from '@/core/style/sheet'
import { onAppState } from '@/platform/appState'
import { onNetworkReturn } from '@/platform/network'
import { enterAccount, type FirstRoute, leaveForLogin } from './boot'

/** The server may come back without any sign from the device. */
const INTERVAL = 15_000

/** Stands in for the app while nobody can tell whether the stored login still holds. */
export function Unreachable({ onEnter }: { onEnter: (route: FirstRoute) => void }) {
  const [, run] = useOneAtATime()
  const [isAwaited, setIsAwaited] = useState(false)

  const attempt = () =>
    run(async () => {
      const route = await enterAccount()
      setIsAwaited(false)
      if (route) onEnter(route)
    })
  const retry = useEffectEvent(attempt)
  useEffect(() => {
    const timer = setInterval(retry, INTERVAL)
    const stopListening = [onNetworkReturn(retry), onAppState((state) => state === 'active' && retry())]
    return () => {
      clearInterval(timer)
      for (const stop of stopListening) stop()
    }
  }, [])

  const refresh = () => {
    setIsAwaited(true)
    attempt()
  }
  return (
    <Screen>
      {isAwaited ? <Spinner /> : <LoadFailure onRetry={refresh} />}
      <PillButton text="去登录" kind="pale" fontSize={32} onPress={() => onEnter(leaveForLogin())} style={s.login} />
    </Screen>
  )
}

const s = sheet({ login: { alignSelf: 'center', width: 320, height: 88, marginBottom: 120 } })
