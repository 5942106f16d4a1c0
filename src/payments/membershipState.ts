import { useEffect } from 'react'
import { courseCatalogueApi, courseEntranceApi, membershipApi, vipActivityApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { PATIENCE, withoutToasts } from '@/core/session/client'
import { currentSession, isCurrent, onNewSession } from '@/core/session/secrets'
import { selectIsLogin, selectIsVip, store } from '@/core/store'
import { membership, setUserInfoAsync } from '@/core/user/userLoader'
import { os } from '@/platform/os'
import { untilInFront, wasAwaySincePress } from './inFront'
import { LEFT, MEMBER, refuse, UNCONFIRMED } from './payResult'

/** Reloads in the background what a payment may have changed: the account with its membership, courses and offers. */
export function updateInfoAfterPay() {
  refetch(
    membershipApi.getRenewal,
    vipActivityApi.getVipActivityInfo,
    courseCatalogueApi.getBoughtCourseList,
    courseCatalogueApi.getCourseCatalogue,
    courseEntranceApi.getOfficialCatalogue,
    courseEntranceApi.getClassV2,
  )
  store.dispatch(setUserInfoAsync())
}

/** Whether the user may still take the new-user offer. On iOS the answer counts only with `force`. */
export async function isNew(force = false) {
  const { status } = await membershipApi.getNewUserStatus()
  return status === 1 && (os !== 'ios' || force)
}

export const isMember = () => selectIsVip(store.getState())

/** A press within so many ms after the toast comes from a quick finger, not from who has read it. */
const TIME_TO_READ = 1500

/** From when on who presses to pay knows that the account is a member, in ms of `performance.now`. */
let knownFrom: number | undefined

onNewSession(() => {
  knownFrom = undefined
})
// After the end of a membership, another one is news again.
store.subscribe(() => {
  if (!isMember()) knownFrom = undefined
})

function noteTold(timeToRead = 0) {
  knownFrom ??= performance.now() + timeToRead
}

/** For a page that sells memberships: if the account is a member when it opens, it says so, and sells a renewal. */
export function useMembershipNotice() {
  useEffect(() => {
    if (isMember()) noteTold()
  }, [])
}

/**
 * Run it right before a membership is sold. Unless the user renews one on purpose, it asks the server, since another device
 * may have bought one. Rejects until the user has been told of that, and while the server doesn't respond.
 */
export async function checkMembership(isOnTop: () => boolean) {
  const isKnown = () => knownFrom !== undefined && performance.now() >= knownFrom
  // What a visitor buys goes to the account that logs in.
  if (!selectIsLogin(store.getState()) || isKnown()) return
  const session = currentSession()
  const isAnswered = await withoutToasts(membership.reload, PATIENCE)
  await untilInFront()
  if (!isCurrent(session) || !isOnTop()) throw LEFT
  // After an absence the answer is old, and the pay service would open by itself.
  if (!isAnswered || (wasAwaySincePress() && !isMember())) refuse(UNCONFIRMED)
  if (!isMember()) return
  noteTold(TIME_TO_READ)
  if (!isKnown()) refuse(MEMBER)
}
