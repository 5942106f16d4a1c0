import type { StudyPlan } from '@/core/api'
import { fractionOf, listOf, numberOf, textOf } from '@/core/utils/safe'

export const WRONG_TASK = { type: 2, name: '错题' }
const COMPLETE = 80

/** The day's progress in percent and its first open task. The wrong-question task has just been done. */
export function dayProgress(given?: StudyPlan['days'][number]['tasks']) {
  const tasks = listOf(given).map(({ type, name, percent }) => {
    return { type, name: textOf(name), percent: name === WRONG_TASK.name ? 100 : numberOf(percent) }
  })
  const sum = tasks.reduce((total, { percent }) => total + (percent >= COMPLETE ? 100 : percent), 0)
  return {
    percent: Number(fractionOf(sum, tasks.length).toFixed(1)),
    next: tasks.find(({ percent }) => percent < COMPLETE),
  }
}

const LABELS: Partial<Record<number, string>> = { 0: '去发现', 1: '知识点练习', 2: '错题攻克' }

export const buttonLabel = (next = { type: 0, name: '' }) => LABELS[next.type] ?? next.name
