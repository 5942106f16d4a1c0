import { LESSON_PRACTICE, UNIT_TEST } from '@/core/learning/practiceKinds'
import { buttonColors } from '../BottomButton'

export const COURSE_PRACTICES = [2001, LESSON_PRACTICE]

/** The index of the score animation, and the line under it. Undefined above 100 and for NaN. */
export function AccuracyBand(accuracy: number) {
  if (accuracy === 0) return { animation: 0, line: '先去看看视频学习吧！' } as const
  if (accuracy <= 20) return { animation: 1, line: '还需继续努力哦！' } as const
  if (accuracy < 80) return { animation: accuracy < 60 ? 2 : 3, line: '加油,还可以更棒！' } as const
  if (accuracy < 100) return { animation: 4, line: '非常好,还可以更棒！' } as const
  return accuracy === 100 ? ({ animation: 5, line: '真棒,快去挑战下一关！' } as const) : undefined
}

/** The look of a button that the server offers by its type. */
export function serverButton(type: number, nextType?: number) {
  if (type === 1) return { text: nextType === UNIT_TEST ? '去模拟考' : '挑战下一关', colors: buttonColors.violet }
  if (type === 2) return { text: '继续练习', colors: buttonColors.blue }
  return type === 3 ? { text: '攻克错题', colors: buttonColors.red } : { text: '', colors: buttonColors.yellow }
}
