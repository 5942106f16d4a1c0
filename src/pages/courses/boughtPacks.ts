import { useEffect } from 'react'
import { courseCatalogueApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { setCoursePackNum, store } from '@/core/store'
import { listOf } from '@/core/utils/safe'

/** An error body fails the load. */
async function loadBoughtPacks() {
  const response = await courseCatalogueApi.getBoughtCourseList()
  if ('detail' in response || !Array.isArray(response.bought_course_packs)) throw new Error('No list of bought packs')
  return listOf(response.bought_course_packs)
}

/** All of the user's packs, expired ones too. Their number goes into the store. */
export function useBoughtPacks(options?: { enabled: boolean }) {
  const request = useRequest([courseCatalogueApi.getBoughtCourseList], loadBoughtPacks, options)
  const count = request.data?.length
  useEffect(() => {
    if (count !== undefined) store.dispatch(setCoursePackNum(count))
  }, [count])
  return request
}
