import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { useFocusedEffect } from '@/core/navigation'
import { loadOr, storage } from '@/core/storage'
import { useIsMember } from '@/core/user/useIsMember'
import { syncPosition } from '@/player/storedPosition'
import { useControls } from '@/player/useControls'
import { useOnBlur } from '@/player/useOnBlur'
import { useVideo } from '@/player/useVideo'
import { TRIAL_SECONDS } from '@/player/watching'
import type { SyncVideoPlayerProps } from './SyncVideoPlayer'
import { useWatchReport } from './useWatchReport'

const PLAY_STATUS = 'videoPlayStatus'

const savePlayStatus = (isPlaying: boolean) => storage.save({ key: PLAY_STATUS, data: isPlaying, expires: null })

/** Where the inline player starts on each focus, when it stops a non-member, and what it stores when it is left. */
export function useInlinePlayback(props: SyncVideoPlayerProps) {
  const { id, uri, type, firstPause = false } = props
  const isFocused = useIsFocused()
  const isVip = useIsMember()
  const video = useVideo(uri)
  const controls = useControls()
  const [isPlaying, setPlaying] = useState(false)
  const [lockedId, setLockedId] = useState<typeof id>()
  if (lockedId !== undefined && lockedId !== id) setLockedId(undefined)
  const { playhead } = video
  const isActive = isPlaying && isFocused && !video.hasFailed

  // Must come before `start`, whose seek would overwrite the position that the previous video's report needs.
  useWatchReport(props, video, isActive && video.duration > 0)

  const start = useEffectEvent(() => {
    setLockedId(undefined)
    const fromBeginning = () => {
      playhead.seek(0)
      setPlaying(!firstPause)
      controls.showForAWhile()
    }
    if (type !== 'syncLearn') return fromBeginning()

    let isWanted = true
    if (firstPause) setPlaying(false)
    Promise.all([syncPosition.load(id), loadOr(PLAY_STATUS, isPlaying)]).then(([position, wasPlaying]) => {
      if (!isWanted) return
      if (position === undefined) return fromBeginning()
      playhead.seek(Math.max(position, 0))
      setPlaying(!firstPause && wasPlaying)
    })
    return () => {
      isWanted = false
    }
  })
  useFocusedEffect(() => start(), [type])

  useEffect(() => {
    if (isVip || !firstPause) return
    return playhead.subscribe(() => {
      // The lock leaves the position exactly at the limit; that must not lock again on the next focus.
      if (playhead.get() <= TRIAL_SECONDS) return
      playhead.set(TRIAL_SECONDS)
      setPlaying(false)
      setLockedId(id)
    })
  }, [playhead, isVip, firstPause, id])

  useOnBlur(() => {
    syncPosition.save(id, playhead.get())
    savePlayStatus(isPlaying)
  })
  useEffect(() => {
    if (!isFocused) savePlayStatus(isPlaying)
  }, [isFocused, isPlaying])

  return {
    video,
    controls,
    isActive,
    isLocked: lockedId !== undefined && !isVip,
    setPlaying,
    /** Restarts a video that has reached its end. */
    play() {
      if (video.duration > 0 && video.duration - playhead.get() <= 1) playhead.seek(0)
      setPlaying(true)
    },
  }
}
