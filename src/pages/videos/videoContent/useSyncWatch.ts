import { useRef, useState } from 'react'
import { postVideoRecord, userApi } from '@/core/api'
import { sendSentryWithScope } from '@/core/crashReports'
import { termPosition, useBook } from '@/core/learning/useBook'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { completeActivityTask, completeTask, completeTicketTask } from '@/core/user/completeTask'
import { fractionOf, numberOf, textOf } from '@/core/utils/safe'
import { syncPosition } from '@/player/storedPosition'
import { sendSyncReport } from '@/player/syncReport'
import { useOnBlur } from '@/player/useOnBlur'
import type { VideoState } from '@/player/useVideo'
import { useWatchedSeconds } from '@/player/useWatchedSeconds'
import { isMostlyWatched, percentageOf } from '@/player/watching'
import { GAME_SOURCE, type Params } from './rules'

/** Counts the seconds played, reports them when the page loses focus, and asks for the completion's stars. */
export function useSyncWatch(params: Params, { playhead, duration }: VideoState, isCounting: boolean) {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const [isFinished, setIsFinished] = useState(false)
  const [stars, setStars] = useState(0)
  const isCompletionSent = useRef(false)
  const watched = useWatchedSeconds(isCounting, (seconds) => {
    if (isMostlyWatched(seconds, duration)) setIsFinished(true)
  })
  const id = params.videoCurrentInfo?.videonumber ?? params.videonumber ?? ''
  const name = textOf(params.videoname)

  useOnBlur(() => {
    // A video that never loaded leaves the position where the inline player had it.
    syncPosition.save(id, duration > 0 ? playhead.get() : numberOf(params.currentTime))
    const seconds = watched.get()
    if (seconds === 0 || !isLogin || duration === 0) return
    if (params.type === 'syncLearn') {
      const { partName, partNumber } = params
      const percentage = percentageOf(playhead.get(), duration)
      sendSyncReport({ id, name, seconds, percentage, partName, partNumber }).then(
        (isSent) => isSent && watched.reset(),
      )
    } else {
      postVideoRecord(id, seconds).then(watched.reset, () => {})
    }
  })

  function complete() {
    if (!isFinished || params.sourcePage === GAME_SOURCE || isCompletionSent.current) return
    isCompletionSent.current = true
    const session = currentSession()
    const progress = Math.floor(100 * fractionOf(watched.get(), duration))
    userApi
      .videoFinish({ ...termPosition(book), video_name: name, progress })
      .then((reward) => {
        const earned = numberOf(reward?.stars)
        if (earned <= 0 || !isCurrent(session)) return
        setStars(earned)
        completeTask('syncVideoFinished')
        completeTicketTask('syncVideoFinished')
        completeActivityTask('syncVideoFinished')
      })
      .catch((error) => {
        isCompletionSent.current = false
        sendSentryWithScope(new Error('视频学习完成错误'), (scope) => scope.setExtra('errMsg', error))
      })
  }

  return { isFinished, stars, seconds: watched.get, complete }
}
