import { useEffect, useState } from 'react'
import { track } from '@/analytics/events'
import { activitiesApi, type PromotionPackage } from '@/core/api'
import { selectDispatch, useGet } from '@/core/api/cache'
import { redirect, useIsOnTop } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { startAlipay } from '@/payments/alipay'
import { updateInfoAfterPay } from '@/payments/membershipState'
import { alipayOrderOf, type Goods, membershipGoodsId, wechatOrderOf } from '@/payments/orders'
import { PAID, type PayResult } from '@/payments/payResult'
import { usePayThrottle } from '@/payments/usePayThrottle'
import { startWechatPay, WECHAT_TROUBLE } from '@/payments/wechatPay'

const { getPenny, getDoubleDiscount } = activitiesApi

const priceOf = ({ discounted_price }: PromotionPackage) => Math.trunc(numberOf(discounted_price))

const goodsOf = (sold: PromotionPackage, name: string, title: string): Goods => ({
  id: membershipGoodsId(sold.id),
  name,
  title,
  price: priceOf(sold),
  renewalPrice: sold.alipay_sign_price,
})

/** Pays for the packages of the promotion in force, by the ids that the page sends. */
export function usePromotionPay(isNewUser: boolean) {
  const [penny] = useGet(getPenny)
  const [discount] = useGet(getDoubleDiscount)
  useEffect(() => {
    selectDispatch(isNewUser ? getPenny : getDoubleDiscount)()
  }, [isNewUser])
  const find = (id: unknown) => listOf((isNewUser ? penny : discount)?.detail_list).find((one) => one.id === id)

  const isOnTop = useIsOnTop()
  const mayPayByWeChat = usePayThrottle()
  const mayPayByAlipay = usePayThrottle()
  const [isPausing, setIsPausing] = useState(false)

  const finish = async (payment: Promise<PayResult>, sold: PromotionPackage, 支付类型: string) => {
    const session = currentSession()
    const { code } = await payment
    if (!isCurrent(session)) return
    setIsPausing(true)
    setTimeout(() => setIsPausing(false), 1500)
    updateInfoAfterPay()
    if (code !== PAID.code) return
    track('状态_双旦活动页_支付成功', { 套餐类型: sold.alias, 支付类型, 支付金额: priceOf(sold) })
    const { alias: type, discounted_price: price, alipay_sign_price: isSign } = sold
    if (isOnTop()) redirect('paySuccess', { 来源: '活动页', type, price, isSign })
  }

  const payByWeChat = (id: unknown) => {
    if (!mayPayByWeChat()) return
    ToastCustom('正在拉起微信支付', 2000)
    const sold = find(id)
    if (!sold) return
    const order = wechatOrderOf(goodsOf(sold, sold.name, sold.name), {
      invoice_id: 'wx12345',
      wechatpay_goods_id: '1001',
    })
    finish(startWechatPay(order), sold, '微信').catch(() => ToastCustom(WECHAT_TROUBLE, 3000))
  }

  const payByAlipay = (id: unknown) => {
    const sold = mayPayByAlipay() && find(id)
    if (!sold) return
    const order = alipayOrderOf(goodsOf(sold, textOf(sold.alias), sold.desc || 'desc'))
    finish(startAlipay(order), sold, '支付宝').catch(() => {})
  }

  return { isPausing, payByWeChat, payByAlipay }
}
