import { useRef } from 'react'
import { ToastCustom } from '@/core/ports/toast'
import { DEVICE_HEIGHT } from '@/core/style/deviceMetrics'
import { useAction } from './useAction'

type Options<Answer> = NonNullable<Parameters<typeof useAction<[code: string, isRepeated: boolean], Answer>>[1]> & {
  /** What a redeemed code has led to, such as "the course is in your list". */
  effect: string
}

/**
 * `useAction` for a code. The server refuses one that is used up, even by a request whose response was lost: the user is
 * told then that this may be the reason.
 */
export function useCodeAction<Answer>(
  redeem: (code: string) => Promise<Answer>,
  { effect, ...options }: Options<Answer>,
) {
  /** The last code that was sent, until the server has refused it. */
  const sentCode = useRef<string>(undefined)
  const { run, ...state } = useAction((code: string, _isRepeated: boolean) => redeem(code), {
    ...options,
    grants: 'account',
    onRefused: (failure, code, isRepeated) => {
      sentCode.current = undefined
      options.onRefused?.(failure, code, isRepeated)
      if (isRepeated) ToastCustom(`如果刚才成功了，${effect}`, 4000, { position: DEVICE_HEIGHT * 0.56 })
    },
  })

  const submit = (code: string) => {
    run(code, sentCode.current === code)
    sentCode.current = code
  }
  return { ...state, run: submit }
}
