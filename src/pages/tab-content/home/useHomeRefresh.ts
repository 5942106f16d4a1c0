import { useEffect, useLayoutEffect, useState } from 'react'
import { courseEntranceApi, getRecommendVideos, homeApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useFocusedEffect } from '@/core/navigation'
import { getRankingList } from '@/core/ports/lists'
import { hideHomeLoading } from '@/core/ports/loading'
import { isStored } from '@/core/storage'
import {
  selectIsLogin,
  selectPyVideoUpdate,
  selectUserInfo,
  setCoursePackNum,
  setHomePageDot,
  setPyVideoUpdate,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { resetHome, updateHome, useHome, useHomeData } from './data'
import { loadHome } from './requests'
import { wantsAttention } from './rules'

/** `isRefresh` also makes the ranking's page initialise itself again. */
function updateRanking(isRefresh: boolean) {
  if (isRefresh) {
    updateHome({ isRankingUpdated: true })
    setTimeout(() => updateHome({ isRankingUpdated: false }), 10)
  }
  refetch(homeApi.getRankingList)
}

/** Loads the home for each account and textbook. Returns whether that has happened; from then on, `FreshData` reloads it. */
export function useHomeRefresh() {
  const dispatch = useAppDispatch()
  const isLogin = useAppSelector(selectIsLogin)
  const { user_id, term, publisher, role } = useAppSelector(selectUserInfo)
  const hasWatched = useAppSelector(selectPyVideoUpdate)
  const courseCount = useHomeData('boughtCourses')?.length
  const activity = useHomeData('vipActivity')
  const hasSeenOffer = useHome('hasSeenOffer')
  const [isLoaded, setIsLoaded] = useState(false)

  // On mount, not on unmount: a replaced home may still be animating out after the new one has opened something.
  useLayoutEffect(resetHome, [])
  useEffect(() => {
    hideHomeLoading()
    return getRankingList.is(updateRanking)
  }, [])
  useEffect(() => {
    if (isLogin) loadHome().then(() => setIsLoaded(true))
  }, [isLogin, user_id, term, publisher, role])
  useFocusedEffect(() => {
    if (!hasWatched) return
    dispatch(setPyVideoUpdate(false))
    refetch(getRecommendVideos, courseEntranceApi.getRecommendPkgs)
  }, [hasWatched])
  useEffect(() => {
    if (courseCount !== undefined) dispatch(setCoursePackNum(courseCount))
  }, [dispatch, courseCount])

  // The VIP activity also puts a red dot on the home's tab.
  useFocusedEffect(() => {
    isStored('activityClick').then((isThere) => updateHome({ hasSeenOffer: isThere }))
  }, [])
  useFocusedEffect(() => {
    if (activity) dispatch(setHomePageDot(wantsAttention(activity.status, hasSeenOffer)))
  }, [dispatch, activity, hasSeenOffer])

  return isLoaded
}
