import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { type SyncId, syncLearnApi } from '@/core/api'
import { useOnBlur } from '@/player/useOnBlur'
import { useWatchedSeconds } from '@/player/useWatchedSeconds'

/** Posts the seconds that the page has had focus since it opened, each time it loses focus. */
export function useLearnedDuration(part_id?: SyncId) {
  const isFocused = useIsFocused()
  const seconds = useWatchedSeconds(isFocused)

  const post = () => {
    if (part_id === undefined) return
    syncLearnApi.postLearnedDuration({ part_id, learned_duration: seconds.get() }).catch(() => {})
  }
  useOnBlur(post)

  // The part may arrive after the child has left.
  const postIfCovered = useEffectEvent(() => !isFocused && post())
  useEffect(() => {
    postIfCovered()
  }, [part_id])
}
