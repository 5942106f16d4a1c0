import { courseCatalogueApi, courseEntranceApi, getVideoList } from '@/core/api'
import { actionEnded, refetch } from '@/core/api/cache'
import { setPyVideoUpdate, store } from '@/core/store'

/** Reloads all that shows what the child has watched. Call it once the server has the report. */
export function reloadWatched() {
  actionEnded()
  refetch(
    getVideoList,
    courseEntranceApi.getOfficialCatalogue,
    courseCatalogueApi.getCourseCatalogue,
    courseCatalogueApi.getBoughtCourseList,
    courseEntranceApi.getRankEntrance,
  )
  store.dispatch(setPyVideoUpdate(true))
}
