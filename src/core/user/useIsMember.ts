import { queryClient } from '@/core/api/cache'
import { MINUTE } from '@/core/api/freshness'
import { useFreshQuery } from '@/core/api/useRequest'
import { topScreenCheck } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { selectIsLogin, selectIsVip, store, useAppSelector } from '@/core/store'
import { membership } from './userLoader'

const { queryKey, queryFn } = membership

/**
 * Whether the account is a member, as far as the server has told. The server is asked again when the screen opens or the
 * user comes back to it, since the membership may have been bought or have ended elsewhere.
 */
export function useIsMember() {
  const enabled = useAppSelector(selectIsLogin)
  useFreshQuery({ queryKey, queryFn }, { enabled, staleTime: MINUTE })
  return useAppSelector(selectIsVip)
}

/**
 * For a tap on what only members may open: calls `offer`, which invites the user to pay, once the server has lately said
 * that the account is no member.
 */
export async function offerMembership(offer: () => void) {
  const isOnTop = topScreenCheck()
  if (selectIsLogin(store.getState())) {
    const answer = await queryClient.fetchQuery({ queryKey, queryFn, staleTime: MINUTE }).catch(() => undefined)
    if (!isOnTop()) return
    if (!answer) return ToastCustom('正在确认会员信息，请稍后再试', 2000)
    if (selectIsVip(store.getState())) return ToastCustom('会员信息已更新，请再试一次', 2000)
  }
  offer()
}
