import { track } from '@/analytics/events'
import { deliver } from '@/core/user/outbox'

type SyncWatch = {
  id: string | number
  name: string
  seconds: number
  percentage: number
  /** Only the inline player names the part to the server. */
  partId?: string | number
  partName?: string
  partNumber?: string | number
}

/** Sends a sync video's watch report and its analytics event. */
export function sendSyncReport({ id, name, seconds, percentage, partId, partName = '', partNumber = '' }: SyncWatch) {
  const delivery = deliver('videoWatched', {
    course_id: 0,
    class_id: 0,
    name_id: id,
    feedback_type: 2,
    play_duration: seconds,
    play_percentage: percentage,
    operations: [],
    ...(partId !== undefined && { part_id: partId }),
  })
  track('视频_播放结束', {
    视频类型: '同步学',
    视频名称: name,
    播放比例: percentage,
    播放时长: seconds,
    小节名称: partName,
    小节编号: partNumber,
    视频编号: id,
  })
  return delivery
}
