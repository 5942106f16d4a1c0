import { useState } from 'react'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadFailure, Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { sheet } from '@/core/style/sheet'

type Props = { onRetry: () => Promise<unknown>; onLogin: () => void }

/** Stands in for the app while nobody can tell whether the stored login still holds. */
export function Unreachable({ onRetry, onLogin }: Props) {
  const [isAwaited, setIsAwaited] = useState(false)
  const refresh = async () => {
    setIsAwaited(true)
    await onRetry()
    setIsAwaited(false)
  }
  return (
    <Screen>
      {isAwaited ? <Spinner /> : <LoadFailure onRetry={refresh} />}
      <PillButton text="去登录" kind="pale" fontSize={32} onPress={onLogin} style={s.login} />
    </Screen>
  )
}

const s = sheet({ login: { alignSelf: 'center', width: 320, height: 88, marginBottom: 120 } })
