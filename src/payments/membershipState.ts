import { membershipApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { os } from '@/platform/os'

/** Reloads the membership, its renewal and the account in the background. */
export function updateInfoAfterPay() {
  refetch(membershipApi.getRenewal)
  store.dispatch(setUserInfoAsync())
}

/** Whether the user may still take the new-user offer. On iOS the answer counts only with `force`. */
export async function isNew(force = false) {
  const { status } = await membershipApi.getNewUserStatus()
  return status === 1 && (os !== 'ios' || force)
}
