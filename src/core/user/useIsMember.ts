import { queryClient } from '@/core/api/cache'
import { freshUpTo } from '@/core/api/freshness'
import { useFreshQuery } from '@/core/api/useRequest'
import { topScreenCheck } from '@/core/navigation'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import {
  type RootState,
  selectIsLogin,
  selectIsVip,
  selectIsVipDb,
  selectIsVipKnown,
  store,
  useAppSelector,
} from '@/core/store'
import { MINUTE } from '@/core/utils/time'
import { membership } from './userLoader'

const { queryKey, queryFn } = membership

/**
 * Whether the account is a member, as far as the server has told. The server is asked again when the screen opens or the
 * user comes back to it, since the membership may have been bought or have ended elsewhere.
 */
export const useIsMember = () => useMembership(selectIsVip)

/** The same for another part of the membership: its days, or the higher kind that doubles stars. */
export function useMembership<Part>(select: (root: RootState) => Part) {
  useMembershipRequest()
  return useAppSelector(select)
}

/** The request behind `useMembership`, for a screen that shows nothing without it. */
export function useMembershipRequest() {
  const enabled = useAppSelector(selectIsLogin)
  return useFreshQuery({ queryKey, queryFn }, { enabled, staleTime: MINUTE })
}

/** After so many ms a press without any effect looks like a dead button. */
const SPINNER_DELAY = 300

const CONFIRMING = '正在确认会员信息，请稍后再试'

/** Asks the server if its last word on the membership is older than a minute, and resolves to whether it has answered. */
async function confirmMembership() {
  const waiting = setTimeout(showSiblingLoading, SPINNER_DELAY)
  const answer = await queryClient
    .fetchQuery({ queryKey, queryFn, staleTime: freshUpTo(MINUTE) })
    .catch(() => undefined)
  clearTimeout(waiting)
  hideSiblingLoading()
  return answer !== undefined
}

/**
 * For a tap that earns stars: whether the higher membership doubles them. Undefined, with a toast, if the server has never
 * told.
 */
export async function confirmDoubleStars() {
  await confirmMembership()
  const state = store.getState()
  if (selectIsVipKnown(state)) return selectIsVipDb(state)
  ToastCustom(CONFIRMING, 2000)
}

/**
 * For a tap on what only members may open: calls `offer`, which invites the user to pay, once the server has lately said
 * that the account is no member. `isHeld` selects another kind of membership than any.
 */
export async function offerMembership(offer: () => void, isHeld = selectIsVip) {
  const isOnTop = topScreenCheck()
  if (selectIsLogin(store.getState())) {
    const isConfirmed = await confirmMembership()
    if (!isOnTop()) return
    if (!isConfirmed) return ToastCustom(CONFIRMING, 2000)
    if (isHeld(store.getState())) return ToastCustom('会员信息已更新，请再试一次', 2000)
  }
  offer()
}
