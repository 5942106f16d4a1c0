import { useState } from 'react'
import { useFocusedEffect } from '@/core/navigation'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { useSession } from '@/core/session/useSession'
import { selectUserStars, useAppSelector } from '@/core/store'
import { loadStars } from '@/core/user/stars'

/**
 * The star balance, fetched on each focus while `enabled`, and its refresh. It is undefined until this screen has
 * loaded it. From then on it follows the store, so a grant that arrives after its own screen has closed shows too.
 */
export function useStarBalance(enabled = true) {
  const stars = useAppSelector(selectUserStars)
  const session = useSession()
  const [loadedIn, setLoadedIn] = useState<number>()

  // Not `useRequest`: its reload joins a first request that is still under way, whose response predates an exchange.
  const refresh = () => {
    const asked = currentSession()
    loadStars().then(
      () => isCurrent(asked) && setLoadedIn(asked),
      () => {},
    )
  }
  useFocusedEffect(() => {
    if (enabled) refresh()
  }, [enabled, session])

  return [loadedIn === session ? stars : undefined, refresh] as const
}
