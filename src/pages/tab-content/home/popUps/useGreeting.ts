import { useFocusedEffect } from '@/core/navigation'
import { whenIdle } from '@/core/navigation/whenIdle'
import { isStored, loadOr, storage } from '@/core/storage'
import {
  selectFirstOpenStatus,
  selectOpenInfo,
  selectOpenPaged,
  setActivityLastShowDate,
  setActivityPopshow,
  store,
  useAppSelector,
} from '@/core/store'
import { homeData, updateHome, useHome, useHomeData } from '../data'
import { canJoin, isOfferOpen } from '../sections/trialCourse/rules'
import { DAILY, greetingFor } from './rules'

const GUIDE_KEY = 'advExpGuide'
const DATE_KEY = 'activityLastShowDate'

/** Synchronous from reading the store to writing it, so that two overlapping decisions can't both show something. */
function decide(today: string, storedDate: string, hasSeenGuide: boolean, hasPicture: boolean) {
  const popUp = homeData('popUp')
  if (storedDate && popUp?.touch_condition === DAILY) store.dispatch(setActivityLastShowDate(storedDate))

  const { index, user } = store.getState()
  const trial = homeData('trialCourse')
  const hasCard = trial !== undefined && isOfferOpen(trial.course, trial.deadline > Date.now())
  const greeting = greetingFor({
    popUp: popUp ?? null,
    hasGreeted: index.activityPopshow,
    isOpenScreenPending: Object.keys(user.openInfo).length > 0 && !user.openPaged,
    isFirstRun: user.firstOpenStatus,
    wasShownToday: index.activityLastShowDate === today,
    canJoinTrial: canJoin(trial?.course),
    hasGuide: !hasSeenGuide && !!homeData('guideDoc')?.doc_1 && hasCard,
  })
  if (!greeting || (greeting === 'popUp' && !hasPicture)) return

  store.dispatch(setActivityPopshow(true))
  updateHome({ greeting })
  if (greeting === 'guide') {
    storage.save({ key: GUIDE_KEY, data: false, expires: null })
  } else {
    storage.save({ key: DATE_KEY, data: today, expires: null })
    store.dispatch(setActivityLastShowDate(today))
  }
}

/**
 * Decides, on each focus and whenever an input changes, whether the guide or the activity pop-up opens. `hasPicture`: the
 * pop-up's picture has been loaded.
 */
export function useGreeting(today: string, hasPicture: boolean) {
  const popUp = useHomeData('popUp')
  const guideDoc = useHomeData('guideDoc')
  const canJoinTrial = canJoin(useHomeData('trialCourse')?.course)
  const openInfo = useAppSelector(selectOpenInfo)
  const openPaged = useAppSelector(selectOpenPaged)
  const isFirstRun = useAppSelector(selectFirstOpenStatus)

  useFocusedEffect(() => {
    let isWanted = true
    const cancel = whenIdle(async () => {
      const [storedDate, hasSeenGuide] = await Promise.all([loadOr(DATE_KEY, ''), isStored(GUIDE_KEY)])
      if (isWanted) decide(today, storedDate, hasSeenGuide, hasPicture)
    })
    return () => {
      isWanted = false
      cancel()
    }
  }, [popUp, hasPicture, guideDoc, canJoinTrial, openInfo, openPaged, isFirstRun])

  return useHome('greeting')
}
