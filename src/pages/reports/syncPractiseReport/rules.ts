import { medalAnimationA, medalAnimationAMinus, medalAnimationAPlus, medalAnimationS } from '@/animations'
import type { ReportV2 } from '../records'

/** The levels that earn a medal. */
export const medalAnimations = new Map([
  ['S', medalAnimationS],
  ['A+', medalAnimationAPlus],
  ['A', medalAnimationA],
  ['A-', medalAnimationAMinus],
])

/** Scores have one decimal; a gain of 0 and a missing total read "0". */
export const scoreTexts = ({ current = 0, unitScore }: Partial<Pick<ReportV2, 'current' | 'unitScore'>> = {}) => ({
  gain: current ? current.toFixed(1) : '0',
  total: unitScore?.toFixed(1) ?? '0',
})
