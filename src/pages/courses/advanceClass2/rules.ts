import type { FormalPack } from '@/core/api'
import { numberOf } from '@/core/utils/safe'
import type { Lesson } from '../catalogue'

export const KIND = '专题课'

/** The pack's two prices. The coin price follows the size of the current lesson's group. */
export const suitInfoOf = (pack: Pick<FormalPack, 'price'> | undefined, groupSize: number) => ({
  single_price: pack?.price === undefined || pack.price === null ? undefined : numberOf(pack.price) / 100,
  coinNum: Math.min(40 * groupSize, 300),
})

/** The lesson with that video, or else the first. */
export const indexOfVideo = (lessons: Lesson[], videoId?: string) =>
  Math.max(
    lessons.findIndex(({ video_obj }) => videoId && video_obj._id.$oid === videoId),
    0,
  )

export function badgesOf({ rewards, video_obj }: Lesson, lastVideoId?: string) {
  const hasPointsLeft = rewards && !(rewards.video?.is_received && rewards.question?.is_received)
  const isLast = lastVideoId && lastVideoId === video_obj._id.$oid
  return [...(hasPointsLeft ? ['积分待领取'] : []), ...(isLast ? ['上次学到这'] : [])]
}

const GAINS = [
  [1, '深刻理解知识'],
  [4, '掌握解题技巧'],
  [2, '构建思考策略'],
  [3, '发展数学能力'],
] as const

export type LearningGain = { title: string; content: string }

/** What the pack teaches: the names of all its tags, by their type. */
export function learningGainsOf(lessons: Lesson[]): LearningGain[] {
  const tags = lessons.flatMap((lesson) => [...lesson.tags, ...lesson.video_obj.tags])
  return GAINS.map(([type, title]) => {
    const names = new Set(tags.filter((tag) => Number(tag.type) === type).map(({ name }) => name))
    return { title, content: [...names].join('、') }
  }).filter(({ content }) => content !== '')
}

/** A topic's name is as large as its length allows. In design units. */
export function headlineLayout(name: string) {
  const length = Math.max(name.length, 1)
  const fontSize = 448 / Math.max(length, 4)
  return { fontSize, letterSpacing: 0.32 * fontSize, top: 178 - 448 / Math.min(length, 4) / 5 }
}

export const coinOrderOf = ({ class_id, course_pack_name }: Pick<FormalPack, 'class_id' | 'course_pack_name'>) => ({
  description: `课程包-${KIND}${course_pack_name}`,
  goods_detail: [{ merchant_goods_id: `class_buy_${class_id}`, goods_name: course_pack_name }],
})
