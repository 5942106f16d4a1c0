import { useState } from 'react'
import { useAction } from '@/core/actions/useAction'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { textOf } from '@/core/utils/safe'

type Options = {
  /** Counts the exchange, also when its confirmation has closed meanwhile. */
  onGranted: (good: GoodsRecord) => void
  onDone: (good: GoodsRecord, exchangeCode: string) => void
}

/** The exchange of stars for a good. `ask` opens the confirmation, which `send` closes on the response. */
export function useExchange({ onGranted, onDone }: Options) {
  const [asked, setAsked] = useState<GoodsRecord>()
  const cancel = () => setAsked(undefined)

  const { run, isBusy } = useAction((good: GoodsRecord) => starMallApi.exChangeMall(good.id), {
    grants: 'account',
    choice: asked,
    onEnd: cancel,
    onGranted: (_, good) => onGranted(good),
    onDone: (answer, good) => onDone(good, textOf(answer?.exchangeCode)),
    onLate: (_, good) => toastExchanged(good),
    unansweredText: '没有收到结果，请到<我的订单>查看',
  })
  return { asked, isBusy, ask: (good: GoodsRecord) => setAsked(good), cancel, send: run }
}

export const toastExchanged = ({ title }: GoodsRecord) => ToastCustom(`${textOf(title)}兑换成功`, 1500)
