import { CheckUserCourse } from '@/components/check-user-course'
import { numberOf } from '@/core/utils/safe'
import { updateHome, useHome, useHomeData } from '../data'

/** Presents the free lesson that a new user has just picked. */
export function PickedLesson() {
  const video = useHome('presentedVideo')
  const end = numberOf(useHomeData('newUserOffer')?.end_timestamp)
  if (!video) return null
  return (
    <CheckUserCourse isShow hideFn={() => updateHome({ presentedVideo: null })} videoObj={video} end_timestamp={end} />
  )
}
