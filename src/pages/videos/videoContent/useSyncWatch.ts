import { useRef, useState } from 'react'
import { getVideoList } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { sendSentryWithScope } from '@/core/crashReports'
import { termPosition, useBook } from '@/core/learning/useBook'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { deliver } from '@/core/user/outbox'
import { fractionOf, numberOf, textOf } from '@/core/utils/safe'
import { syncPosition } from '@/player/storedPosition'
import { sendSyncReport } from '@/player/syncReport'
import { useOnBackground } from '@/player/useOnBackground'
import { useOnBlur } from '@/player/useOnBlur'
import type { VideoState } from '@/player/useVideo'
import { useWatchedSeconds } from '@/player/useWatchedSeconds'
import { takeVideoReward } from '@/player/videoReward'
import { isMostlyWatched, percentageOf } from '@/player/watching'
import { GAME_SOURCE, type Params } from './rules'

/** Counts the seconds played, reports them when the page or the app is left, and asks for the completion's stars. */
export function useSyncWatch(params: Params, { playhead, duration }: VideoState, isCounting: boolean) {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const [isFinished, setIsFinished] = useState(false)
  const [stars, setStars] = useState(0)
  const isCompleted = useRef(false)
  const watched = useWatchedSeconds(isCounting, (seconds) => {
    if (isMostlyWatched(seconds, duration)) setIsFinished(true)
  })
  /** How many of the watched seconds have been reported. The completion counts them all. */
  const reported = useRef(0)
  const id = params.videoCurrentInfo?.videonumber ?? params.videonumber ?? ''
  const name = textOf(params.videoname)

  const report = (seconds: number) => {
    if (params.type !== 'syncLearn') return deliver('videoPlayed', { vnum: id, times: seconds })
    const { partName, partNumber } = params
    const percentage = percentageOf(playhead.get(), duration)
    return sendSyncReport({ id, name, seconds, percentage, partName, partNumber })
  }

  const leave = () => {
    // A video that never loaded leaves the position where the inline player had it.
    syncPosition.save(id, duration > 0 ? playhead.get() : numberOf(params.currentTime))
    const seconds = watched.get() - reported.current
    if (seconds === 0 || !isLogin || duration === 0) return
    reported.current += seconds
    report(seconds).then(({ end }) => end === 'granted' && refetch(getVideoList))
  }
  useOnBlur(leave)
  useOnBackground(leave)

  async function complete() {
    if (!isFinished || params.sourcePage === GAME_SOURCE || isCompleted.current) return
    isCompleted.current = true
    const progress = Math.floor(100 * fractionOf(watched.get(), duration))
    const sent = await deliver('videoFinished', { ...termPosition(book), video_name: name, progress })
    if (sent.end === 'granted') setStars(takeVideoReward(sent.answer))
    if (sent.end === 'refused')
      sendSentryWithScope(new Error('视频学习完成错误'), (scope) => scope.setExtra('errMsg', sent.failure))
  }

  return { isFinished, stars, seconds: watched.get, complete }
}
