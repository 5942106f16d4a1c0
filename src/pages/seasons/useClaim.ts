import { toastRefusal, useAction } from '@/core/actions/useAction'

type Options<Input extends unknown[]> = Pick<
  NonNullable<Parameters<typeof useAction<Input, unknown>>[1]>,
  'onGranted' | 'onDone' | 'onLate' | 'onEnd' | 'findAnswer'
> & {
  /** The claim may outlast its screen, and isn't sent again from the next one meanwhile. */
  name: string
  /** Reloads what offers the claim, on every open screen. Resolves to false if that fails. */
  reload: () => unknown
}

const tellRefusal = (failure: unknown, ..._input: unknown[]) => toastRefusal(failure, '领取失败')

/** Claims prizes of a pass, which may be anything from stars to a membership. */
export const useClaim = <Input extends unknown[]>(
  request: (...input: Input) => Promise<unknown>,
  { reload, ...options }: Options<Input>,
) =>
  useAction(request, {
    ...options,
    grants: 'account',
    reload: [reload],
    onRefused: tellRefusal,
  })
