import { useState } from 'react'
import { emptyLesson, type Lesson } from './catalogue'

/** The selected lesson. `firstIndex` is taken once, when the first lessons arrive; reloads keep the selection. */
export function useSelectedLesson(lessons: Lesson[], firstIndex: number) {
  const [selected, select] = useState<number>()
  if (selected === undefined && lessons.length > 0) select(firstIndex)
  const index = Math.max(Math.min(selected ?? firstIndex, lessons.length - 1), 0)
  return { index, lesson: lessons[index] ?? emptyLesson, select }
}
