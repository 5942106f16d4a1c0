import { orderBy } from 'es-toolkit/array/orderBy'
import { useState } from 'react'
import { useAction } from '@/core/actions/useAction'
import { type GoodsRecord, type StarOrderRecord, starMallApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { isShortOf } from '@/core/rewards/goods'
import { onNewSession } from '@/core/session/secrets'
import { dateTimeOf, serverTime } from '@/core/session/serverDay'
import { listOf, textOf } from '@/core/utils/safe'

/** The name of the action that spends stars on a good: both malls draw on the same balance. */
export const EXCHANGE = 'exchange'

/** An order's time is written to the second, and the server accepts clocks that are 10 s off. */
const TIME_ERROR = 11_000

/** The exchanges that the account was granted since its login, and when they were sent, by the server's time in ms. */
let granted: { title: string; sentAt: number }[] = []
onNewSession(() => {
  granted = []
})

/** The order of an exchange whose response was lost. `pressedAt` is the device's time. */
async function findOrder({ title }: GoodsRecord, pressedAt: number) {
  const { order_list } = await starMallApi.getOrderList()
  if (!Array.isArray(order_list)) throw new Error('The orders are missing')
  const isSince = (time: number) => (order: StarOrderRecord) =>
    textOf(order.exchangeTime) >= dateTimeOf(time - TIME_ERROR)
  const sentAt = serverTime(pressedAt)
  // The child may have exchanged the same good a moment ago: each of those exchanges has an order of its own.
  const earlier = granted.filter((exchange) => exchange.title === title)
  const orders = listOf(order_list).filter((order) => order.title === title)
  return orderBy(orders, ['exchangeTime'], ['asc'])
    .filter(isSince(earlier[0]?.sentAt ?? sentAt))
    .slice(earlier.length)
    .find(isSince(sentAt))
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

  const exchange = (good: GoodsRecord, _pressedAt: number) => starMallApi.exChangeMall(good.id)
  const { run, isBusy, isSending, isInDoubt } = useAction(exchange, {
    name: EXCHANGE,
    grants: 'account',
    choice: asked,
    onEnd: cancel,
    onGranted: (_, good, pressedAt) => {
      granted.push({ title: good.title, sentAt: serverTime(pressedAt) })
      onGranted(good)
    },
    onDone: (answer, good) => onDone(good, textOf(answer?.exchangeCode)),
    onLate: (_, good) => {
      toastExchanged(good)
      // Asked for again while nobody knew that it was bought.
      if (asked?.id === good.id) cancel()
    },
    findAnswer: findOrder,
    itemOf: ({ id }) => id,
  })
  const ask = (good: GoodsRecord) => (isSending ? toastUnderWay() : setAsked(good))
  /** Until the last exchange is settled, the missing stars may have paid for this very good: `send` then asks first. */
  const isTooDear = (good: GoodsRecord, balance: number | undefined) =>
    !isBusy && !isInDoubt && isShortOf(good.stars, balance)
  return { asked, isBusy, isSending, isTooDear, ask, cancel, send: (good: GoodsRecord) => run(good, Date.now()) }
}

const toastUnderWay = () => ToastCustom('正在兑换，请稍候', 1500)

export const toastExchanged = ({ title }: GoodsRecord) => ToastCustom(`${textOf(title)}兑换成功`, 1500)
