import { useEffect, useState } from 'react'
import { track } from '@/analytics/events'
import { activitiesApi, type PromotionPackage } from '@/core/api'
import { selectDispatch } from '@/core/api/cache'
import { useGet } from '@/core/api/useRequest'
import { redirect } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import type { Seller } from '@/payments/afterPayment'
import { startAlipay } from '@/payments/alipay'
import { isPaying } from '@/payments/onePayment'
import { alipayOrderOf, type Goods, membershipGoodsId, wechatOrderOf } from '@/payments/orders'
import { toastFailure } from '@/payments/payResult'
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

  const [isPausing, setIsPausing] = useState(false)

  const sellerOf = (sold: PromotionPackage, 支付类型: string): Seller => ({
    onPaid: () => track('状态_双旦活动页_支付成功', { 套餐类型: sold.alias, 支付类型, 支付金额: priceOf(sold) }),
    showPaid: () => {
      const { alias: type, discounted_price: price, alipay_sign_price: isSign } = sold
      redirect('paySuccess', { 来源: '活动页', type, price, isSign })
    },
  })

  const pause = () => {
    setIsPausing(true)
    setTimeout(() => setIsPausing(false), 1500)
  }

  const payByWeChat = (id: unknown) => {
    if (isPaying()) return
    ToastCustom('正在拉起微信支付', 2000)
    const sold = find(id)
    if (!sold) return
    const order = wechatOrderOf(goodsOf(sold, sold.name, sold.name), {
      invoice_id: 'wx12345',
      wechatpay_goods_id: '1001',
    })
    startWechatPay(order, undefined, undefined, sellerOf(sold, '微信')).then(pause, (failure) =>
      toastFailure(failure, WECHAT_TROUBLE, 3000),
    )
  }

  const payByAlipay = (id: unknown) => {
    const sold = !isPaying() && find(id)
    if (!sold) return
    const order = alipayOrderOf(goodsOf(sold, textOf(sold.alias), sold.desc || 'desc'))
    startAlipay(order, undefined, sellerOf(sold, '支付宝')).then(pause, () => {})
  }

  return { isPausing, payByWeChat, payByAlipay }
}
