/*
 * Decides whether to offer the next level, what to call it and with which params its practice
 * opens.
 */
import type { NextZsd, SyncId } from '@/core/api'
import { PART_PRACTICE, UNIT_TEST } from '@/core/learning/practiceKinds'
import { numberOf, textOf } from '@/core/utils/safe'
import type { LoadedPart } from '../partContent'

const ENOUGH_NEW_QUESTIONS = 5

type Counts = Pick<LoadedPart, 'full_right_num' | 'timu_failnum' | 'timu_num' | 'timu_oknum'>

/** Why the next level is offered; undefined while the part still has something to teach. */
export function offerText({ full_right_num, timu_failnum, timu_num, timu_oknum }: Counts) {
  // Comes first, so a perfect round without failed questions wins even if many questions are still
  // new.
  if (full_right_num >= 1 && timu_failnum === 0) return '本知识点掌握的很棒！\n 挑战下一关看看？'
  if (timu_num - timu_oknum < ENOUGH_NEW_QUESTIONS) return '本关已经没有足够多的新题目啦！\n试试挑战下一关？'
  return undefined
}

export const levelLabel = ({ do_type, unit_number, name }: NextZsd) =>
  do_type === UNIT_TEST ? `第${numberOf(unit_number)}单元测试` : textOf(name)

/**
 * `||` replaces a `do_type` of 0 as well as a missing one.
 */
export const practiceOf = ({ name_id, do_type }: { name_id: SyncId; do_type?: number }) => ({
  name_id,
  do_type: do_type || PART_PRACTICE,
})
