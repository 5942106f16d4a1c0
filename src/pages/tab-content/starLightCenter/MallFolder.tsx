/*
 * Joins the list of goods to the exchange of the priced ones. A tap on a priced tile reaches
 * select, which opens the question and tells the parent; the confirmation then calls buy, which
 * sends the exchange or refuses it with a toast. Welfare goods skip all of this and share only
 * reportExchange.
 */
import { useState } from 'react'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { RealGoodsSuccessModal } from '@/components/exchange-modal/RealGoodsSuccessModal'
import type { GoodsRecord } from '@/core/api'
import type { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { GoodsType } from '@/core/rewards/goods'
import { ExchangeConfirmation } from '@/pages/rewards/ExchangeConfirmation'
import { toastExchanged, useExchange } from '@/pages/rewards/useExchange'
import { MallSections } from './MallSections'

type Props = {
  goods: ReturnType<typeof useRequest<GoodsRecord[]>>
  balance: number | undefined
  /** The good whose exchange was started last, until its prize card closes. */
  onSelected: (good: GoodsRecord | undefined) => void
}

function reportExchange({ id, title }: GoodsRecord) {
  track('赚奖品_星光商城_兑换成功', { 奖品名称: title, 商品id: id })
  sensorsTrack('exchange_success', { goods_id: id })
}

/** The star mall of the star tab, with its exchange. */
export function MallFolder({ goods, balance, onSelected }: Props) {
  const [wonGood, setWonGood] = useState<GoodsRecord>()
  const exchange = useExchange({
    onGranted: reportExchange,
    // A physical good stays in wonGood, which keeps its modal mounted until closePrize; other
    // goods get just a toast.
    onDone: (good) => (good.goods_type === GoodsType.physical ? setWonGood(good) : toastExchanged(good)),
  })

  const buy = (good: GoodsRecord) => {
    // The price is compared on confirmation, not on the tap, so the question also opens for a good
    // that the balance can't cover.
    if (exchange.isTooDear(good, balance)) ToastCustom('星光值不足', 2000)
    else exchange.send(good)
  }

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
      <MallSections goods={goods} onWelfareTaken={reportExchange} onSelect={select} />
      <ExchangeConfirmation exchange={exchange} onConfirm={buy} />
      {wonGood && <RealGoodsSuccessModal isShow goods={wonGood} onBackFn={closePrize} />}
    </>
  )
}
