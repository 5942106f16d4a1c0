import { useEffect } from 'react'
import { getVideoList, taskApi } from '@/core/api'
import { actionEnded, refetch } from '@/core/api/cache'
import { selectAppState, selectUserInfo, setPyVideoUpdate, store, useAppSelector } from '@/core/store'
import { reportArrived, sendUnsent } from '@/core/user/outbox'
import { refreshAccount } from '@/core/user/userLoader'
import { onRecovery } from '@/core/utils/backoff'
import { onNetworkReturn } from '@/platform/network'
import { takeVideoReward } from '@/player/videoReward'

/** Sends what the child has done while the network was away, and reloads what that has changed. */
export function useUnsentReports() {
  const { user_id } = useAppSelector(selectUserInfo)
  const isInFront = useAppSelector(selectAppState) === 'active'
  useEffect(() => {
    if (user_id && isInFront) sendUnsent()
  }, [user_id, isInFront])
  useEffect(() => onNetworkReturn(sendUnsent), [])
  useEffect(() => onRecovery(sendUnsent), [])

  useEffect(
    () =>
      reportArrived.is((name, answer) => {
        actionEnded()
        if (name === 'studyLevel') return refreshAccount()
        if (name === 'starTask') return refetch(taskApi.getTaskList)
        if (name === 'videoFinished') takeVideoReward(answer as { stars?: number })
        refetch(getVideoList)
        store.dispatch(setPyVideoUpdate(true))
      }),
    [],
  )
}
