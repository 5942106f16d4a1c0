import { courseCatalogueApi, courseEntranceApi, membershipApi, vipActivityApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { os } from '@/platform/os'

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
