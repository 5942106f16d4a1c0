import { sensorsTrack } from '@/analytics/sensors'
import type { NewUserVideo } from '@/core/api'
import { navigate } from '@/core/navigation'

/** Opens the topic course that holds a new user's free lesson. The page unlocks that lesson until `end` (Unix seconds). */
export function openNewUserVideo(video: NewUserVideo, end: number, btn_name: string) {
  sensorsTrack('homepage_CLICK', { btn_name })
  navigate('advanceClass2', {
    course_pack_id: video.course_pack_id,
    is_new_user_video: video,
    is_new_end_timestamp: end,
    来源: '首页_培优新人福利',
    入口类型: '首页_培优新人福利',
  })
}
