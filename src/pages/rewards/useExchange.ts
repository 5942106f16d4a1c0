import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { textOf } from '@/core/utils/safe'
import { toastRefusal } from './toastRefusal'

type Outcomes = { onSuccess: (exchangeCode: string) => void; onFailure: () => void }

/** The request that exchanges stars for a good, one at a time. A refusal is toasted in the server's words. */
export function useExchange() {
  const [isBusy, run] = useOneAtATime()

  const exchange = (good: GoodsRecord, { onSuccess, onFailure }: Outcomes) =>
    run(() => {
      const session = currentSession()
      return starMallApi.exChangeMall(good.id).then(
        (body) => isCurrent(session) && onSuccess(textOf(body?.exchangeCode)),
        (failure) => {
          if (!isCurrent(session)) return
          onFailure()
          toastRefusal(failure)
        },
      )
    })

  return [isBusy, exchange] as const
}
