import { membershipApi, vipApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setVipName, store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { os } from '@/platform/os'

/** Reloads the membership and the account in the background. */
export function updateInfoAfterPay() {
  const session = currentSession()
  vipApi
    .isVip()
    .then(({ name }) => {
      if (!name || !isCurrent(session)) return
      store.dispatch(setVipName(name))
      return store.dispatch(setUserInfoAsync())
    })
    .catch(() => {})
}

/** Whether the user may still take the new-user offer. On iOS the answer counts only with `force`. */
export async function isNew(force = false) {
  const { status } = await membershipApi.getNewUserStatus()
  return status === 1 && (os !== 'ios' || force)
}
