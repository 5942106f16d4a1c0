import { useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import { sensorsTrackEnd } from '@/analytics/sensors'
import type { TabKey } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { getRankingList, rankListLoaded } from '@/core/ports/lists'
import { hideHomeLoading } from '@/core/ports/loading'
import { isStored } from '@/core/storage'
import {
  selectIsLogin,
  selectPyVideoUpdate,
  selectUserInfo,
  setHomePageDot,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { home, useHome } from './data'
import { loadGift, loadHome, loadRanking } from './requests'
import { wantsAttention } from './rules'

/** Loads all that the home shows whenever the child comes to it, and when something may have changed it. */
export function useLoading(activePageKey: TabKey) {
  const navigation = useNavigation()
  const isLogin = useAppSelector(selectIsLogin)
  const { user_id, term, publisher, role } = useAppSelector(selectUserInfo)
  const hasWatched = useAppSelector(selectPyVideoUpdate)

  // Not when the last home goes: that may still be sliding away.
  useLayoutEffect(home.clear, [])
  useFocusedEffect(() => {
    if (isLogin) loadHome()
  }, [isLogin, activePageKey, user_id, term, publisher, role])
  useEffect(() => {
    if (hasWatched && isLogin && navigation.isFocused()) loadHome()
  }, [hasWatched])
  useEffect(() => {
    if (!isLogin) home.change({ trialCourse: null })
  }, [isLogin])
  useEffect(() => {
    hideHomeLoading()
    loadGift()
  }, [])
}

/** An offer of membership puts a dot on the tab too. */
export function useOfferDot() {
  const dispatch = useAppDispatch()
  const activity = useHome('vipActivity')
  const hasSeenOffer = useHome('hasSeenOffer')

  useFocusedEffect(() => {
    isStored('activityClick').then((isThere) => home.change({ hasSeenOffer: isThere }))
  }, [])
  useFocusedEffect(() => {
    if (activity) dispatch(setHomePageDot(wantsAttention(activity.status, hasSeenOffer)))
  }, [dispatch, activity, hasSeenOffer])
}

/** Other screens have the ranking loaded anew, and its own page tells when it has come. */
export function useRanking() {
  const hasRanking = useHome('ranking').length > 0
  useEffect(() => getRankingList.is(loadRanking), [])
  useEffect(() => {
    const start = performance.now()
    return rankListLoaded.is(() => {
      if (home.read().isRankingLoaded) return
      home.change({ isRankingLoaded: true })
      const load_time = (performance.now() - start) / 1000
      if (load_time < 7) sensorsTrackEnd('homepage_wrong_load_SUCCESS', { load_time })
    })
  }, [hasRanking])
}
