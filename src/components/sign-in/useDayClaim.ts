/*
 * Sends the claim for a sign-in day, or offers the membership where a second claim needs one. The
 * day's `receive_type` decides both: 0 sends a first claim, and 1 sends a second one for members
 * only.
 */
import { track } from '@/analytics/events'
import { useAction } from '@/core/actions/useAction'
import { type SignInDay, signInApi } from '@/core/api'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'

/** `choice` is the position of the chosen gift. */
const send = ({ id, receive_type }: SignInDay, choice?: number) =>
  signInApi.postSignInfoReward({ id, reward_type: receive_type === 0 ? 1 : 2, is_choice: choice })

/**
 * The arguments of `send`, which `run` takes and the callbacks get back.
 */
type Claim = Parameters<typeof send>
type ActionOptions = NonNullable<Parameters<typeof useAction<Claim, void>>[1]>

export type ClaimOptions = Omit<ActionOptions, 'grants' | 'onGranted' | 'findAnswer'> & {
  /** Only members can claim a day twice: offers the membership. */
  onOffer: () => void
  onGranted: (dayId: number) => void
}

/** Claims a day's prizes. */
export function useDayClaim({ onOffer, onGranted, ...options }: ClaimOptions) {
  const isVip = useIsMember()
  const { run, isBusy } = useAction<Claim, void>(send, {
    ...options,
    grants: 'account',
    // The event is tracked for a granted claim, not for a press.
    onGranted: (_, { id }) => {
      track('首页_签到_领取奖励')
      onGranted(id)
    },
  })
  // For a non-member's second claim no request is sent, so `isBusy` stays as it is.
  const claim = (day: SignInDay, choice?: number) =>
    day.receive_type === 1 && !isVip ? offerMembership(onOffer) : run(day, choice)
  return { claim, isBusy }
}
