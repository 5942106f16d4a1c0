import type { UnitProgress } from '@/core/api'
import { unitLabel } from '@/core/learning/bookLabels'
import { scoreBand } from '@/core/learning/scoreBand'
import type { KnowledgePoint } from '@/core/store'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

type Progress = Partial<Pick<KnowledgePoint, 'max_score' | 'typedo' | 'type_num'>>

const isUnderWay = ({ typedo = 0, type_num = 0 }: Progress) => typedo > 0 && typedo < type_num

export function challengeOf(point: Progress) {
  const score = numberOf(point.max_score, Number.NaN)
  const resume = isUnderWay(point) ? '继续挑战' : undefined
  return {
    stars: scoreBand(score) ?? 0,
    color: score < 100 ? ('blue' as const) : ('yellow' as const),
    text: score === 100 ? '挑战成功' : (resume ?? '立即挑战'),
    restartText: score === 100 ? '再次挑战' : (resume ?? '开始挑战'),
  }
}

/** One card for each point, unit after unit. A unit's only point bears the unit's name. */
export const cardsOf = (units?: UnitProgress[]) =>
  listOf(units).flatMap(({ unitid, unitname, zsds }, index) =>
    listOf(zsds).map((point) => ({
      name: textOf(point.name),
      unitid,
      unitLabel: unitLabel(index + 1),
      title: textOf(zsds.length > 1 ? point.name : unitname),
      isDone: point.done_num > 0,
      questions: numberOf(point.timu_num),
      learners: numberOf(point.all_finish_times),
      ...challengeOf(point),
    })),
  )
export type Exercise = ReturnType<typeof cardsOf>[number]

const FREE_CARDS = 2

export const isLocked = (index: number, isMember: boolean) => !isMember && index >= FREE_CARDS
