import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useParentGate } from '@/components/parent-gate'
import { courseEntranceApi } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import { navigate, navigationRef } from '@/core/navigation'
import { videoBuyBtnHandle } from '@/core/ports/courseUnlock'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { environmentOf } from '@/core/settings'
import { selectIsVip, selectSiteEnv, selectTvcNum, store, useAppDispatch, useAppSelector } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { scriptText } from '@/core/utils/scriptText'
import type { Lesson, PackCatalogue } from '../catalogue'
import { coinOrderOf, KIND } from './rules'

const PAGE_LABEL = '专题详情页'
const FROM = '专题课详情页'

type Handler = (useCoins: boolean, sourcePage?: string) => void

/** The handlers of the open topic pages, the most recently opened last. */
const handlers: Handler[] = []

function bind(handler: Handler) {
  handlers.push(handler)
  videoBuyBtnHandle.is((useCoins, sourcePage) => handlers.at(-1)?.(useCoins, sourcePage))
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}

const frontPage = (path: string) => webFrontBaseURLList[environmentOf(selectSiteEnv(store.getState()))] + path

function openSuccessPage({ pack, student_id }: PackCatalogue) {
  const info = JSON.stringify({ student_id, course_packs: [pack] })
  navigate('courseAdvView', {
    来源: FROM,
    webUrl: frontPage('specialSuccess'),
    injectedJavaScript: `window.__COURSEINFO__ = ${scriptText(info)};`,
  })
}

const topScreenKey = () => navigationRef.current?.getCurrentRoute()?.key

type Topic = { packId: number; catalogue?: PackCatalogue; lesson: Lesson; coinNum: number }

/** Unlocking a topic course by price or with coins, from its page and from the players that the page opens. */
export function useUnlock({ packId, catalogue, lesson, coinNum }: Topic) {
  const dispatch = useAppDispatch()
  const isVip = useAppSelector(selectIsVip)
  const balance = useAppSelector(selectTvcNum)
  const isGuarded = useIsInIosReview()
  const guard = useParentGate(isGuarded)
  const [isPaying, run] = useOneAtATime()
  const [upsellSource, setUpsellSource] = useState<string>()
  /** The session in which this page has paid. The catalogue only says so after its next load. */
  const paidIn = useRef<number>(undefined)

  const priceUnlock = () =>
    navigate('courseAdvView', { 来源: FROM, webUrl: frontPage(`specialPay?courseId=${packId}`) })

  const coinUnlock = async (bought: PackCatalogue) => {
    if (bought.pack.is_buy || isCurrent(paidIn.current)) return openSuccessPage(bought)
    if (balance < coinNum) return ToastCustom('Tavrin币不足！', 1500)

    const session = currentSession()
    // The full-screen player may be the screen that asks.
    const askedOn = topScreenKey()
    const isPaid = await courseEntranceApi.buyCourseByTVC(coinOrderOf(bought.pack)).then(
      () => true,
      () => false,
    )
    if (!isCurrent(session)) return
    if (isPaid) {
      paidIn.current = session
      dispatch(setUserInfoAsync())
    }
    if (topScreenKey() !== askedOn) return
    if (isPaid) openSuccessPage(bought)
    else ToastCustom('支付失败了，稍后再试试吧', 2000)
  }

  const unlock: Handler = (useCoins, sourcePage = PAGE_LABEL) => {
    if (!catalogue) return
    sensorsTrack('py_CLICK', {
      btn_name: `${sourcePage}_${useCoins ? 'Tavrin币解锁' : '解锁本专题'}`,
      course_pack_id: `${KIND}${packId}`,
      special_name: lesson.course_name,
      zsd_name: lesson.video_obj.name,
      target_page: '专题支付页',
      ...(useCoins && { course_level: catalogue.pack.course_level }),
    })
    if (!useCoins) priceUnlock()
    else if (isVip) run(() => coinUnlock(catalogue))
    else setUpsellSource(sourcePage)
  }

  const unlockFromPlayer = useEffectEvent(unlock)
  useEffect(() => bind((useCoins, sourcePage) => unlockFromPlayer(useCoins, sourcePage)), [])

  return {
    unlock,
    priceUnlock,
    isPaying,
    /** The props of the membership upsell. */
    upsell: {
      show: upsellSource !== undefined,
      sourcePage: upsellSource ?? PAGE_LABEL,
      cancel: () => setUpsellSource(undefined),
      confirm() {
        setUpsellSource(undefined)
        guard(() => navigate('payCenter', { source: isGuarded ? PAGE_LABEL : upsellSource }))
      },
    },
  }
}
