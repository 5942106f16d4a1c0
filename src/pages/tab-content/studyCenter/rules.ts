import type { CoursePack, CourseTag } from '@/core/api'
import { typeList } from '@/core/learning/coursePacks'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { listOf } from '@/core/utils/safe'

export type RecommendedPack = CoursePack & { tags: CourseTag[] }

/** The tags of all lessons, less those whose name an earlier lesson has brought. */
function mergedTags({ rcds }: CoursePack) {
  const merged: CourseTag[] = []
  for (const { tags } of listOf(rcds)) {
    merged.push(...listOf(tags).filter((tag) => !merged.some(({ name }) => name === tag.name)))
  }
  return merged
}

const fitsTerm = (level: string | undefined, term: number) =>
  level === `L${computeGradeAndUpdown(term).grade - 2}` || (term < 9 && level === 'L1')

/** The topic packs of the child's level that it hasn't bought. */
export const recommendedFor = (packs: CoursePack[], term: number): RecommendedPack[] =>
  packs
    .filter(({ is_buy, course_level }) => !is_buy && fitsTerm(course_level, term))
    .map((pack) => ({ ...pack, course_pack_type: pack.course_pack_type || 3, tags: mergedTags(pack) }))

/** The properties of the click event of a pack's card. */
export function clickOn({ course_pack_type = 0, course_pack_id, course_level }: CoursePack, btn_name: string) {
  const kind = typeList[course_pack_type] ?? ''
  return {
    page_name: '学习中心页',
    btn_name,
    ...(course_level && { course_level }),
    course_pack_id: `${kind}${course_pack_id}`,
    target_page: `${kind}详情页`,
  }
}
