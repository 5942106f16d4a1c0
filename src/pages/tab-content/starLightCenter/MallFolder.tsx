import { useState } from 'react'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { RealGoodsSuccessModal } from '@/components/exchange-modal/RealGoodsSuccessModal'
import type { GoodsRecord } from '@/core/api'
import type { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { GoodsType, isShortOf } from '@/core/rewards/goods'
import { ExchangeConfirmation } from '@/pages/rewards/ExchangeConfirmation'
import { useExchange } from '@/pages/rewards/useExchange'
import { MallSections } from './MallSections'

type Props = {
  goods: ReturnType<typeof useRequest<GoodsRecord[]>>
  balance: number | undefined
  refreshBalance: () => void
  /** The good whose exchange was started last, until its prize card closes. */
  onSelected: (good: GoodsRecord | undefined) => void
}

/** The star mall of the star tab, with its exchange. */
export function MallFolder({ goods, balance, refreshBalance, onSelected }: Props) {
  const exchange = useExchange()
  const [wonGood, setWonGood] = useState<GoodsRecord>()

  const send = (good: GoodsRecord, showResult: () => void) => {
    if (isShortOf(good.stars, balance)) return ToastCustom('星光值不足', 2000)
    exchange.send(good, () => {
      track('赚奖品_星光商城_兑换成功', { 奖品名称: good.title, 商品id: good.id })
      refreshBalance()
      sensorsTrack('exchange_success', { goods_id: good.id })
      showResult()
    })
  }

  const buy = (good: GoodsRecord) =>
    send(good, () => (good.goods_type === GoodsType.physical ? setWonGood(good) : ToastCustom('兑换成功', 1500)))

  const takeWelfare = (good: GoodsRecord) =>
    send(good, () => {
      ToastCustom('领取成功', 1500)
      // Counted at once, so that the tile takes no second tap while the goods reload.
      goods.update((all) => all.map((one) => (one.id === good.id ? { ...one, cnt: one.cnt + 1 } : one)))
      goods.reload()
    })

  const select = (good: GoodsRecord) => {
    exchange.ask(good)
    onSelected(good)
  }
  const closePrize = () => {
    setWonGood(undefined)
    onSelected(undefined)
  }

  return (
    <>
      <MallSections goods={goods} onTakeWelfare={takeWelfare} onSelect={select} />
      <ExchangeConfirmation exchange={exchange} onConfirm={buy} />
      {wonGood && <RealGoodsSuccessModal isShow goods={wonGood} onBackFn={closePrize} />}
    </>
  )
}
