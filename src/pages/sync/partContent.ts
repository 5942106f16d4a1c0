/*
 * Brings the response for a part into one shape, passing its texts, counts and lists through the
 * safe helpers, while `part_id`, `do_type` and the video ids go through unchanged. The fallback
 * for `name_id` uses `||`, so 0 and an empty text count as missing too.
 */
import type { PartContent } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { exercisesOf } from './tree'

/** A part's content with every count and list present. */
export const partContentOf = (content: PartContent) => ({
  part_id: content.part_id,
  /** The practice to open: the part's own, unless the response names another. */
  name_id: content.name_id || content.part_id,
  do_type: content.do_type,
  name: textOf(content.name),
  timu_num: numberOf(content.timu_num),
  timu_oknum: numberOf(content.timu_oknum),
  full_right_num: numberOf(content.full_right_num),
  timu_failnum: numberOf(content.timu_failnum),
  finish_num: numberOf(content.finish_num),
  finished_video_num: numberOf(content.finished_video_num),
  videos: listOf(content.videos).map(({ id, name, url, cover }) => ({
    id,
    name: textOf(name),
    url: textOf(url),
    cover: textOf(cover),
  })),
  exercise_progress: exercisesOf(content.exercise_progress),
  testing_points: listOf(content.testing_points).map(({ knowledge, testing_point }) => ({
    knowledge: textOf(knowledge),
    testing_point: textOf(testing_point),
  })),
})

/**
 * Inferred from the function, so a field added there appears here without a second declaration.
 */
export type LoadedPart = ReturnType<typeof partContentOf>
