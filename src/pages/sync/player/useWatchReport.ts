import { useEffect, useEffectEvent, useRef } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { completeTask } from '@/core/user/completeTask'
import { sendSyncReport } from '@/player/syncReport'
import { useOnBackground } from '@/player/useOnBackground'
import { useOnBlur } from '@/player/useOnBlur'
import type { VideoState } from '@/player/useVideo'
import { useWatchedSeconds } from '@/player/useWatchedSeconds'
import { isMostlyWatched, percentageOf } from '@/player/watching'
import type { SyncVideoPlayerProps } from './SyncVideoPlayer'

/** Counts the seconds played, and reports them when the video changes, or the page or the app is left. */
export function useWatchReport(props: SyncVideoPlayerProps, video: VideoState, isActive: boolean) {
  const { id, videoName, partId, partName, partNumber, sensorName, fromClass } = props
  const { uri, duration, playhead } = video
  const current = { id, name: videoName, partId, partName, partNumber, uri, duration }
  /** The video that the seconds belong to: on a change, still the one that was left. */
  const counted = useRef(current)
  const hasSwitched = useRef(false)
  const isTaskMarked = useRef(false)
  /** The seconds of the last report. Each carries the running total. */
  const reported = useRef(0)

  const watched = useWatchedSeconds(isActive, (seconds) => {
    if (!fromClass || isTaskMarked.current || !isMostlyWatched(seconds, duration)) return
    isTaskMarked.current = true
    completeTask('partVideoWatched')
  })

  const report = (isTracked = true) => {
    const seconds = watched.get()
    if (seconds === 0) return
    reported.current = seconds
    const left = counted.current
    const percentage = percentageOf(playhead.get(), left.duration)
    sendSyncReport({ ...left, seconds, percentage })
    if (!sensorName || !isTracked) return
    sensorsTrack(sensorName, { chapter_name: left.partName ?? '', play_percent: percentage, play_duration: seconds })
  }

  const follow = useEffectEvent(() => {
    const isOtherId = id !== counted.current.id
    const isOtherSource = uri !== counted.current.uri
    if (isOtherId) hasSwitched.current = true
    if (isOtherId || (isOtherSource && hasSwitched.current)) {
      report()
      watched.reset()
      reported.current = 0
      isTaskMarked.current = false
    }
    if (isOtherId || isOtherSource) playhead.seek(0)
    counted.current = current
  })
  useEffect(() => follow())
  useOnBlur(report)
  useOnBackground(() => watched.get() > reported.current && report(false))
}
