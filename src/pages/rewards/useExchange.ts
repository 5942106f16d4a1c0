import { useState } from 'react'
import { useAction } from '@/core/actions/useAction'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { isShortOf } from '@/core/rewards/goods'
import { dateTimeOf } from '@/core/session/serverDay'
import { listOf, textOf } from '@/core/utils/safe'

/** The name of the action that spends stars on a good: both malls draw on the same balance. */
export const EXCHANGE = 'exchange'

/** The order of a good that was exchanged since then. Both times are the server's, to the second. */
async function findOrder(since: number, { title }: GoodsRecord) {
  const { order_list } = await starMallApi.getOrderList()
  if (!Array.isArray(order_list)) throw new Error('The orders are missing')
  const from = dateTimeOf(since - 2000)
  return listOf(order_list).find((order) => order.title === title && textOf(order.exchangeTime) >= from)
}

type Options = {
  /** Counts the exchange, also when its screen has closed meanwhile. */
  onGranted: (good: GoodsRecord) => void
  onDone: (good: GoodsRecord, exchangeCode: string) => void
}

/**
 * The exchange of stars for a good. `ask` opens the confirmation, unless an exchange is under way anywhere in the app;
 * `send` closes it on the response.
 */
export function useExchange({ onGranted, onDone }: Options) {
  const [asked, setAsked] = useState<GoodsRecord>()
  const cancel = () => setAsked(undefined)

  const { run, isBusy, isSending, isInDoubt } = useAction((good: GoodsRecord) => starMallApi.exChangeMall(good.id), {
    name: EXCHANGE,
    grants: 'account',
    choice: asked,
    onEnd: cancel,
    onGranted: (_, good) => onGranted(good),
    onDone: (answer, good) => onDone(good, textOf(answer?.exchangeCode)),
    onLate: (_, good) => {
      toastExchanged(good)
      // Asked for again while nobody knew that it was bought.
      if (asked?.id === good.id) cancel()
    },
    findAnswer: findOrder,
  })
  const ask = (good: GoodsRecord) => (isSending ? toastUnderWay() : setAsked(good))
  /** Until the last exchange is settled, the missing stars may have paid for this very good: `send` then asks first. */
  const isTooDear = (good: GoodsRecord, balance: number | undefined) =>
    !isBusy && !isInDoubt && isShortOf(good.stars, balance)
  return { asked, isBusy, isSending, isTooDear, ask, cancel, send: run }
}

const toastUnderWay = () => ToastCustom('正在兑换，请稍候', 1500)

export const toastExchanged = ({ title }: GoodsRecord) => ToastCustom(`${textOf(title)}兑换成功`, 1500)
