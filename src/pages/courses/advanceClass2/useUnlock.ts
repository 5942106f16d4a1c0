import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { courseEntranceApi } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import type { RequestState } from '@/core/api/useRequest'
import { navigate, topScreenCheck } from '@/core/navigation'
import { videoBuyBtnHandle } from '@/core/ports/courseUnlock'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import { environmentOf } from '@/core/settings'
import { selectSiteEnv, selectTvcNum, store, useAppSelector } from '@/core/store'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import { scriptText } from '@/core/utils/scriptText'
import { finishEarlierSale } from '@/payments/openOrders'
import { courseGoodsId } from '@/payments/orders'
import { toastFailure } from '@/payments/payResult'
import { type Lesson, type PackCatalogue, readPackCatalogue } from '../catalogue'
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

const FAILED = '支付失败了，稍后再试试吧'

const frontPage = (path: string) => webFrontBaseURLList[environmentOf(selectSiteEnv(store.getState()))] + path

function openSuccessPage({ pack, student_id }: PackCatalogue) {
  const info = JSON.stringify({ student_id, course_packs: [pack] })
  navigate('courseAdvView', {
    来源: FROM,
    webUrl: frontPage('specialSuccess'),
    injectedJavaScript: `window.__COURSEINFO__ = ${scriptText(info)};`,
  })
}

/** With a spinner over the app, because the button may be that of a player above the page. */
async function buy({ pack }: PackCatalogue) {
  showSiblingLoading()
  await courseEntranceApi.buyCourseByTVC(coinOrderOf(pack)).finally(hideSiblingLoading)
  return { is_buy: true }
}

async function findPurchase(packId: number) {
  const { pack } = readPackCatalogue(await courseEntranceApi.getOfficialCatalogue({ course_pack_id: packId }))
  return pack.is_buy ? { is_buy: true } : undefined
}

type Topic = { packId: number; request: RequestState<PackCatalogue>; lesson: Lesson; coinNum: number }

/** Unlocking a topic course by price or with coins, from its page and from the players that the page opens. */
export function useUnlock({ packId, request, lesson, coinNum }: Topic) {
  const isVip = useIsMember()
  const balance = useAppSelector(selectTvcNum)
  const isGuarded = useIsInIosReview()
  const guard = useParentGate(isGuarded)
  const [upsellSource, setUpsellSource] = useState<string>()
  /** Of the page, or of the player above it, whichever asked last. */
  const isOnTop = useRef<() => boolean>(() => true)
  const isAsking = useRef(false)

  const purchase = useAction(buy, {
    name: 'coins',
    grants: 'account',
    reload: [request.reload],
    isOnTop: () => isOnTop.current(),
    onDone: (_, bought) => openSuccessPage(bought),
    onRefused: (failure) => toastRefusal(failure, FAILED),
    findAnswer: () => findPurchase(packId),
    itemOf: () => packId,
  })

  const priceUnlock = () =>
    navigate('courseAdvView', { 来源: FROM, webUrl: frontPage(`specialPay?courseId=${packId}`) })

  const coinUnlock = async (catalogue: PackCatalogue) => {
    if (purchase.isBusy || isAsking.current) return
    if (catalogue.pack.is_buy) return openSuccessPage(catalogue)
    // The coins may already have paid for this course. `run` then looks first.
    if (balance < coinNum && !purchase.isInDoubt) return ToastCustom('Tavrin币不足！', 1500)
    isOnTop.current = topScreenCheck()
    // It may be paid with money already, and the server not have heard of that yet.
    const sale = { isOnTop: isOnTop.current, showPaid: () => openSuccessPage(catalogue) }
    isAsking.current = true
    const isPaid = await finishEarlierSale(courseGoodsId(catalogue.pack.class_id), sale).catch((failure) => {
      toastFailure(failure, FAILED)
      return true
    })
    isAsking.current = false
    if (!isPaid && sale.isOnTop()) purchase.run(catalogue)
  }

  const unlock: Handler = (useCoins, sourcePage = PAGE_LABEL) => {
    const catalogue = request.data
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
    else if (isVip) coinUnlock(catalogue)
    else offerMembership(() => setUpsellSource(sourcePage))
  }

  const unlockFromPlayer = useEffectEvent(unlock)
  useEffect(() => bind((useCoins, sourcePage) => unlockFromPlayer(useCoins, sourcePage)), [])

  return {
    unlock,
    priceUnlock,
    isPaying: purchase.isBusy,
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
