import { ExchangeConfirmModal } from '@/components/exchange-modal/ExchangeConfirmModal'
import type { GoodsRecord } from '@/core/api'
import type { useExchange } from './useExchange'

type Props = { exchange: ReturnType<typeof useExchange>; onConfirm: (good: GoodsRecord) => void }

/** The dialog that `exchange.ask` opens. */
export const ExchangeConfirmation = ({ exchange: { asked, isBusy, isSending, cancel }, onConfirm }: Props) =>
  asked && (
    <ExchangeConfirmModal
      show
      goods={asked}
      isBusy={isBusy}
      isSending={isSending}
      hideFn={cancel}
      changeFn={() => onConfirm(asked)}
    />
  )
