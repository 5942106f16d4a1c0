import { membershipApi, vipApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { withoutToasts } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setVipName, store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { os } from '@/platform/os'

/** The session in which the last reload has failed. */
let failedIn: number | undefined

async function reloadMembership(session: number) {
  const membership = await withoutToasts(() => vipApi.isVip()).catch(() => undefined)
  if (!membership || !isCurrent(session)) return false
  refetch(membershipApi.getRenewal)
  if (!membership.name) return true
  store.dispatch(setVipName(membership.name))
  return store.dispatch(setUserInfoAsync())
}

/** Reloads the membership, its renewal and the account in the background. */
export async function updateInfoAfterPay() {
  const session = currentSession()
  failedIn = undefined
  if (!(await reloadMembership(session))) failedIn = session
}

/** Repeats a reload that has failed: what was paid for must not stay locked. */
export function retryUpdate() {
  if (isCurrent(failedIn)) updateInfoAfterPay()
}

/** Whether the user may still take the new-user offer. On iOS the answer counts only with `force`. */
export async function isNew(force = false) {
  const { status } = await membershipApi.getNewUserStatus()
  return status === 1 && (os !== 'ios' || force)
}
