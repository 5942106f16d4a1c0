import { useState } from 'react'
import { emptyLesson, type Lesson } from './catalogue'

/** The selected lesson. `firstIndex` is taken when the first lessons of a `day` arrive; reloads keep the selection. */
export function useSelectedLesson(lessons: Lesson[], firstIndex: number, day = '') {
  const [selected, setSelected] = useState<{ index: number; day: string }>()
  const select = (index: number) => setSelected({ index, day })
  if (selected?.day !== day && lessons.length > 0) select(firstIndex)
  const index = Math.max(Math.min(selected?.index ?? firstIndex, lessons.length - 1), 0)
  return { index, lesson: lessons[index] ?? emptyLesson, select }
}
