/*
 * Reports the star centre visit and fetches the two texts of the challenge card. Both wait until
 * the visit is due, and the request also needs a user id. One effect then completes the two tasks
 * and reloads the controls when the page, user data or loaded day changes.
 */
import { useEffect } from 'react'
import { activitiesApi } from '@/core/api'
import { useLoadedDay } from '@/core/api/freshness'
import { useRequest } from '@/core/api/useRequest'
import type { TabKey } from '@/core/navigation'
import { selectHomeRequested, selectUserInfo, useAppSelector } from '@/core/store'
import { completeDailyTask, completeTicketTask } from '@/core/user/completeTask'
import { listOf, textOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'

/** Reports the visit to the tasks, and gives the texts of the challenge card. */
export function useVisit(activePageKey: TabKey | undefined) {
  const homeRequested = useAppSelector(selectHomeRequested)
  const day = useLoadedDay()
  const { user_id, term, publisher } = useAppSelector(selectUserInfo)
  // As a tab it waits for the home, which comes first at the start.
  const isDue = activePageKey === undefined || homeRequested || activePageKey === 'studyCenter'

  const loadControls = async () => {
    const experiment = { publisher, user_id, semester: term, ctrl_name: 'raceab', app_ver: deviceInfoApp._version() }
    const { data } = await activitiesApi.getAbtest(experiment)
    return listOf(data?.controls)
  }
  // The experiment request carries the user id, so it stays disabled while that id is empty.
  const controls = useRequest([activitiesApi.getAbtest], loadControls, { enabled: isDue && Boolean(user_id) })

  useEffect(() => {
    if (!isDue) return
    completeDailyTask('starCentreOpened')
    completeTicketTask('starCentreOpened')
    controls.reload()
  }, [activePageKey, homeRequested, user_id, term, publisher, day])

  // The texts sit at positions 1 and 2 of the controls; an empty result at either falls back to
  // its fixed text.
  return {
    title: textOf(controls.data?.[1]?.value) || '赢宝箱,瓜分百万星光',
    subtitle: textOf(controls.data?.[2]?.value) || '火热开赛中...',
  }
}
