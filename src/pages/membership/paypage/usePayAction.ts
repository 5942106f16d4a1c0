import { useState } from 'react'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useParentGate } from '@/components/parent-gate'
import { useFocusedEffect, useIsOnTop, useParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { goLogin } from '@/core/session/goLogin'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { store } from '@/core/store'
import { refuseUnbound } from '@/payments/accountCheck'
import { useMembershipNotice } from '@/payments/membershipState'
import { isPaying, useIsPaying } from '@/payments/onePayment'
import { reasonOf } from '@/payments/payResult'
import { os } from '@/platform/os'
import { FRIEND_REFUND, QR_REFUND } from '../coupons'
import { askFriend, askParent, type Checkout, payByAlipay, payByApple, payByWeChat } from './checkout'
import { goodsOf, payMethods } from './rules'
import type { Choice } from './useChoice'

const PRESSED = '点击_支付页_支付按钮'

/** Returns a function that schedules the toast about the coupon in a friend's order. It shows once the page has focus. */
function useCouponNotice() {
  const [isPending, setIsPending] = useState(false)
  useFocusedEffect(() => {
    if (!isPending) return
    ToastCustom(FRIEND_REFUND, 2000)
    setIsPending(false)
  }, [isPending])
  return () => setTimeout(() => setIsPending(true), 1200)
}

/** What the pay button does: the guards, then the chosen way to pay. */
export function usePayAction({ selected, coupon, method, spendCoupon, reloadCoupons }: Choice) {
  const isIos = os === 'ios'
  const { 来源 } = useParams('paypage')
  const [openedAt] = useState(Date.now)
  const isOnTop = useIsOnTop()
  const isPaymentOpen = useIsPaying()
  const [isOrdering, runAlone] = useOneAtATime()
  const guard = useParentGate(true)
  const noticeCoupon = useCouponNotice()
  useMembershipNotice()

  const askSomebody = async (checkout: Checkout) => {
    const session = currentSession()
    const isFriend = method === 'payByOther'
    const isShown = await (isFriend ? askFriend : askParent)(checkout)
    if (!isCurrent(session)) return
    if (isShown !== undefined) {
      spendCoupon()
      // Nobody gets the code or the link, but the order holds the coupon.
      if (!isShown && coupon) ToastCustom(isFriend ? FRIEND_REFUND : QR_REFUND, 2000)
      if (isShown && isFriend && coupon?.c_id) noticeCoupon()
    }
    // The server may also have placed the order and lost the response.
    reloadCoupons()
  }

  const payOnIos = (checkout: Checkout) =>
    guard(
      () => {
        track('状态_权益中心页_支付决策时长')
        track(PRESSED, { ...checkout.record, 支付金额: checkout.goods.price })
        if (isPaying()) return
        if (store.getState().user.isLogin) payByApple(checkout).catch(() => {})
        else goLogin()
      },
      () => track('点击_权益中心_关闭家长验证'),
    )

  const payOnAndroid = (checkout: Checkout) => {
    const payment = method === 'wechat' ? payByWeChat(checkout) : payByAlipay(checkout)
    payment.catch((failure) => {
      track('状态_支付页_支付失败', checkout.record)
      sensorsTrack('pay_fail', { fail_msg: reasonOf(failure) })
    })
  }

  const pay = () => {
    const { isLogin, isVip, vipName } = store.getState().user
    if (!selected || (isIos && !selected.apple_identifier)) return void ToastCustom('会员购买信息正在更新中哦!', 2000)
    if (!isLogin) return void goLogin()
    if (refuseUnbound('会员支付页')) return
    sensorsTrack('pay_CLICK', { btn_name: '会员支付页_确认支付' })

    const goods = goodsOf(selected, coupon)
    const record = {
      预购会员类型: selected.name,
      会员状态: isVip ? vipName : '非会员',
      支付来源: 来源,
      支付金额: isIos ? selected.apple_price : goods.price,
      套餐类型: selected.id,
      支付方式: isIos ? 'apple' : payMethods[method].event,
      优惠券: coupon ? coupon.cid : '未使用',
    }
    const checkout = { sold: selected, goods, hasCoupon: Boolean(coupon?.id), isOnTop, record }
    const isPaidByOther = method === 'qrCodePay' || method === 'payByOther'
    if (!isPaidByOther) {
      track('停留_权益中心页_支付决策时长', { ...record, 决策时长: Math.round((Date.now() - openedAt) / 1000) })
    }
    if (isIos) return payOnIos(checkout)

    track(PRESSED, record)
    if (Number(selected.alipay_sign_price) && method !== 'alipay') ToastCustom('此套餐仅支持支付宝', 2000)
    else if (isPaying()) return
    else if (isPaidByOther) runAlone(() => askSomebody(checkout))
    else payOnAndroid(checkout)
  }
  return { pay, isBusy: isPaymentOpen || isOrdering }
}
