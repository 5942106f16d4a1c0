import { sumBy } from 'es-toolkit/math/sumBy'
import type { ExerciseProgress } from '@/core/api'
import { exerciseName } from '../tree'

export const FIRST_SET = 1002

/** The practice centre: the first set always, the others when they have questions. */
export function practiceCentreOf(progress: ExerciseProgress[]) {
  const sets = [1, 2, 3].map((type) => {
    const {
      all_q_num: all = 0,
      done_q_num: done = 0,
      wrong_q_num: wrong = 0,
    } = progress.find((set) => set.type === type) ?? {}
    return { type, do_type: FIRST_SET - 1 + type, name: exerciseName(type), all, done, wrong, isDone: done === all }
  })
  return {
    sets: sets.filter(({ type, all }) => type === 1 || all > 0),
    all: sumBy(sets, ({ all }) => all),
    done: sumBy(sets, ({ done }) => done),
    hasMistakes: sumBy(sets, ({ wrong }) => wrong) > 0,
  }
}

export type PracticeSet = ReturnType<typeof practiceCentreOf>['sets'][number]
