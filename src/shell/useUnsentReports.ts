import { useEffect } from 'react'
import { taskApi } from '@/core/api'
import { actionEnded, refetch } from '@/core/api/cache'
import { showTestReward, type TestReward } from '@/core/ports/testReward'
import { selectAppState, selectUserInfo, useAppSelector } from '@/core/store'
import { reportArrived, sendUnsent } from '@/core/user/outbox'
import { refreshStars } from '@/core/user/stars'
import { refreshAccount } from '@/core/user/userLoader'
import { onRecovery } from '@/core/utils/backoff'
import { reloadWatched } from '@/player/reloadWatched'
import { takeVideoReward } from '@/player/videoReward'

const TASKS = ['starTask', 'onceTask', 'ticketTask', 'activityTask', 'planTask']

/** Sends what the child has done while the network was away, and reloads what that has changed. */
export function useUnsentReports() {
  const { user_id } = useAppSelector(selectUserInfo)
  const isInFront = useAppSelector(selectAppState) === 'active'
  useEffect(() => {
    if (user_id && isInFront) sendUnsent()
  }, [user_id, isInFront])
  useEffect(() => onRecovery(sendUnsent), [])

  useEffect(
    () =>
      reportArrived.is((name, answer) => {
        actionEnded()
        if (name === 'studyLevel') return refreshAccount()
        if (name === 'testReward') {
          showTestReward(answer as TestReward)
          return refreshStars()
        }
        if (TASKS.includes(name)) return refetch(taskApi.getTaskList)
        if (name === 'videoFinished') takeVideoReward(answer as { stars?: number }, true)
        reloadWatched()
      }),
    [],
  )
}
