import { useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { textOf } from '@/core/utils/safe'
import { toastRefusal } from './toastRefusal'

/**
 * The exchange of stars for a good. `ask` opens the confirmation; `send` makes the request, one at a time, and closes
 * the confirmation on the response. A refusal is toasted in the server's words.
 */
export function useExchange() {
  const [isBusy, run] = useOneAtATime()
  const [asked, setAsked] = useState<GoodsRecord>()
  const cancel = () => setAsked(undefined)

  const send = (good: GoodsRecord, onSuccess: (exchangeCode: string) => void) =>
    run(() => {
      const session = currentSession()
      return starMallApi.exChangeMall(good.id).then(
        (body) => {
          if (!isCurrent(session)) return
          cancel()
          onSuccess(textOf(body?.exchangeCode))
        },
        (failure) => {
          if (!isCurrent(session)) return
          cancel()
          toastRefusal(failure)
        },
      )
    })

  return { asked, isBusy, ask: (good: GoodsRecord) => setAsked(good), cancel, send }
}
