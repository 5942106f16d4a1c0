import type { CoursePack } from '@/core/api'
import { numberOf } from '@/core/utils/safe'

type Labels = Partial<Record<number, string>>

/** The label of each `course_pack_type`, and its colour. */
export const typeList: Labels = { 1: '体验课', 2: '正式课', 3: '专题课' }
export const colorList: Labels = { 1: '#FFB914', 2: '#00A2FF', 3: '#FF7315' }

/** The label of each `course_pack_status`. */
export const statusList: Labels = { 1: '未开课', 2: '开课中', 3: '已结课', 4: '已失效' }
export const EXPIRED = 4

/** The packs that haven't expired. */
export const validPacks = (packs: CoursePack[]) =>
  packs.filter(({ course_pack_status = EXPIRED }) => course_pack_status < EXPIRED)

export const packSize = ({ course_num, video_num }: CoursePack) =>
  `${numberOf(course_num)}个课程专题 共${numberOf(video_num)}次课`
