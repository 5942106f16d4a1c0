import { courseCatalogueApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setCoursePackNum, store } from '@/core/store'
import { listOf } from '@/core/utils/safe'

export const EXPIRED = 4

/** All of the user's packs, expired ones too; their number goes into the store. An error body fails the load. */
export async function loadBoughtPacks() {
  const session = currentSession()
  const response = await courseCatalogueApi.getBoughtCourseList()
  if ('detail' in response || !Array.isArray(response.bought_course_packs)) throw new Error('No list of bought packs')
  const packs = listOf(response.bought_course_packs)
  if (isCurrent(session)) store.dispatch(setCoursePackNum(packs.length))
  return packs
}
