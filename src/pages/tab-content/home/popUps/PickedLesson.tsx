import { useIsFocused } from '@react-navigation/native'
import { CheckUserCourse } from '@/components/check-user-course'
import { updateHome, useHome } from '../data'

/** Presents the free lesson that a new user has just picked. */
export function PickedLesson() {
  const video = useHome('presentedVideo')
  const end = useHome('newUserOfferEnd')
  const isFocused = useIsFocused()
  if (!video) return null
  return (
    <CheckUserCourse
      isShow={isFocused}
      hideFn={() => updateHome({ presentedVideo: null })}
      videoObj={video}
      end_timestamp={end}
    />
  )
}
