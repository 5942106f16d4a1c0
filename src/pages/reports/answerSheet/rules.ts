import { unitLabel } from '@/core/learning/bookLabels'
import { TestId } from '@/core/learning/mockTests'

/** Unlike `scoreBand`, its bounds are lower bounds, and every result earns a star. */
export function SheetStars(score: number) {
  if (score === 100) return 5
  return score >= 80 ? 4 : score >= 60 ? 3 : score >= 30 ? 2 : 1
}

const NAMES: Partial<Record<number, string>> = {
  [TestId.midTerm]: '期中',
  [TestId.sprint]: '期末冲刺',
  [TestId.final]: '期末',
}

export const testLabel = (evaluateId: number, unit: number) =>
  `${evaluateId === TestId.unit ? unitLabel(unit, 10) : (NAMES[evaluateId] ?? '单元')}测试`
