import { ToastCustom } from '@/core/ports/toast'
import { onNewSession } from '@/core/session/secrets'
import { DEVICE_HEIGHT } from '@/core/style/deviceMetrics'
import { useAction } from './useAction'

/** By action, the last code that was sent, until the server has refused it. */
const sentCodes = new Map<string, string>()
onNewSession(() => sentCodes.clear())

type Options<Answer> = NonNullable<Parameters<typeof useAction<[code: string, isRepeated: boolean], Answer>>[1]> & {
  name: string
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
  const { run, ...state } = useAction((code: string, _isRepeated: boolean) => redeem(code), {
    ...options,
    grants: 'account',
    onRefused: (failure, code, isRepeated) => {
      sentCodes.delete(options.name)
      options.onRefused?.(failure, code, isRepeated)
      if (isRepeated) ToastCustom(`如果刚才成功了，${effect}`, 4000, { position: DEVICE_HEIGHT * 0.56 })
    },
  })

  const submit = (code: string) => {
    run(code, sentCodes.get(options.name) === code)
    sentCodes.set(options.name, code)
  }
  return { ...state, run: submit }
}
