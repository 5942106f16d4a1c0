import { ToastCustom } from '@/core/ports/toast'
import { selectIsLogin, selectIsVip, selectIsVipKnown, store, useAppSelector } from '@/core/store'
import { setUserInfoAsync } from './userLoader'

/** Whether the account is a member, as far as the server has told. */
export const useIsMember = () => useAppSelector(selectIsVip)

/**
 * For a tap on what only members may open: calls `offer`, which invites the user to pay. While nobody knows whether the
 * account is a member, because that request is slow or has failed, it is sent again instead.
 */
export function offerMembership(offer: () => void) {
  const state = store.getState()
  if (selectIsVipKnown(state) || !selectIsLogin(state)) return offer()
  ToastCustom('正在确认会员信息，请稍后再试', 2000)
  store.dispatch(setUserInfoAsync())
}
