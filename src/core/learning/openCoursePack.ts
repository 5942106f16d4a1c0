import type { CoursePack } from '@/core/api'
import { type AdvanceClassParams, navigate } from '@/core/navigation'

type Pack = Pick<CoursePack, 'course_pack_id' | 'course_pack_type' | 'class_id'>

/** Opens the trial, topic or formal course page of a pack. `label` names the caller in that page's analytics. */
export function openCoursePack(pack: Pack, label = '首页-课程卡片', more?: AdvanceClassParams) {
  const { course_pack_type, course_pack_id, class_id } = pack
  const params = { ...more, class_id, 来源: label, 入口类型: label }
  if (course_pack_type === 1) navigate('advanceClass', { ...params, course_id: course_pack_id })
  else navigate(course_pack_type === 3 ? 'advanceClass2' : 'advanceClass1', { ...params, course_pack_id })
}
