import { useEffect, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { useAction } from '@/core/actions/useAction'
import { TaskStatus, vipActivityApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { back, navigate, redirect, useIsOnTop } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { setGameReLoad, setHomePageDot, store } from '@/core/store'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { scriptText } from '@/core/utils/scriptText'

const NO_ACTIVITY = new Error('There is no such activity')

async function loadOffer(actType?: string | number) {
  const body = await vipActivityApi.getVipActivityInfo(actType)
  if ('detail' in body) throw NO_ACTIVITY
  return {
    packageId: textOf(body.vip_id),
    endsAt: numberOf(body.end_timestamp),
    price: numberOf(body.price),
    status: numberOf(body.status),
    gifts: listOf(body.award_list).map((gift) => ({ ...gift, name: textOf(gift.name), count: numberOf(gift.count) })),
  }
}

export type Gift = Awaited<ReturnType<typeof loadOffer>>['gifts'][number]

/** A time-limited membership offer, and what its two buttons do. Until it has loaded they do nothing. */
export function useOffer(actType?: string | number) {
  const request = useRequest([vipActivityApi.getVipActivityInfo, actType], () => loadOffer(actType), { onFocus: true })
  const { data: offer } = request
  const isBought = offer !== undefined && offer.status >= TaskStatus.done
  const isClaimed = offer?.status === TaskStatus.claimed
  const needsCheck = useIsInIosReview()
  const guard = useParentGate(true)
  const isOnTop = useIsOnTop()
  const [isPrizeShown, setIsPrizeShown] = useState(false)

  useEffect(() => {
    if (offer?.status === TaskStatus.done) store.dispatch(setHomePageDot(true))
  }, [offer])

  const closeEnded = () => {
    ToastCustom('活动已经结束了哦～', 1200)
    setTimeout(() => isOnTop() && back(), 1200)
  }

  const buy = () => {
    if (!offer || isBought || !isOnTop()) return
    sensorsTrack('homepage_activity_CLICK', { btn_name: '开通vip' })
    if (offer.endsAt <= Date.now()) return closeEnded()
    if (needsCheck) return guard(() => navigate('payCenter', { 来源: '会员活动页', source: '会员活动页' }))
    redirect('payCenter', {
      source: actType === '3' ? '新人首充月卡主界面' : 'VIP活动页',
      injectedJavaScript: `window.__vipId__=${scriptText(offer.packageId)};`,
    })
  }

  const gifts = useAction(() => vipActivityApi.receiveVipReward(actType ?? '1'), {
    name: `vipGifts ${actType ?? '1'}`,
    grants: 'account',
    reload: [() => refetch(vipActivityApi.getVipActivityInfo)],
    onGranted: () => {
      store.dispatch(setGameReLoad(true))
      store.dispatch(setHomePageDot(false))
    },
    onDone: () => setIsPrizeShown(true),
  })

  const claim = () => {
    if (!offer) return
    if (offer.endsAt <= Date.now()) closeEnded()
    else if (!isBought) ToastCustom('您未开通VIP,无领取资格！', 2000)
    else if (!isClaimed) {
      sensorsTrack('homepage_activity_CLICK', { btn_name: '领取奖励' })
      gifts.run()
    }
  }

  return {
    request: { ...request, hasFailed: request.hasFailed && request.error !== NO_ACTIVITY },
    isBought,
    isClaimed,
    buy,
    claim,
    isClaiming: gifts.isBusy,
    isPrizeShown,
    hidePrize: () => setIsPrizeShown(false),
  }
}
