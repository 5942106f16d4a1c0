import { useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import { type TabKey, useFocusedEffect } from '@/core/navigation'
import { getRankingList } from '@/core/ports/lists'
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
import { resetHome, updateHome, useHome } from './data'
import { homeMounted, isLoadedEarly, loadGift, loadHome, loadRace, loadRanking } from './requests'
import { wantsAttention } from './rules'

/** Loads the home on each focus, and again when the tab, the account or its textbook changes. */
export function useHomeRefresh(activePageKey: TabKey, today: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isLogin = useAppSelector(selectIsLogin)
  const { user_id, term, publisher, role } = useAppSelector(selectUserInfo)
  const hasWatched = useAppSelector(selectPyVideoUpdate)
  const activity = useHome('vipActivity')
  const hasSeenOffer = useHome('hasSeenOffer')

  // On mount, not on unmount: a replaced home may still be animating out after the new one has loaded.
  useLayoutEffect(() => {
    if (!isLoadedEarly()) resetHome()
  }, [])
  useEffect(() => {
    hideHomeLoading()
    loadGift()
    return getRankingList.is(loadRanking)
  }, [])

  useFocusedEffect(() => {
    if (isLogin) loadHome(today)
  }, [isLogin, activePageKey, user_id, term, publisher, role])
  useEffect(homeMounted, [])
  useEffect(() => {
    if (hasWatched && isLogin && navigation.isFocused()) loadHome(today)
  }, [hasWatched])
  useFocusedEffect(() => {
    if (activePageKey === 'home') loadRace()
  }, [activePageKey])

  // The VIP activity also puts a red dot on the home's tab.
  useFocusedEffect(() => {
    isStored('activityClick').then((isThere) => updateHome({ hasSeenOffer: isThere }))
  }, [])
  useFocusedEffect(() => {
    if (activity) dispatch(setHomePageDot(wantsAttention(activity.status, hasSeenOffer)))
  }, [dispatch, activity, hasSeenOffer])
}
