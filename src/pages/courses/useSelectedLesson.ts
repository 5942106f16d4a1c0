import { useState } from 'react'
import { emptyLesson, type Lesson } from './catalogue'

/**
 * The selected lesson. `firstIndex` is taken when the first lessons arrive, and again with the first response of another
 * `day`, whose lessons may have other dates; all other reloads keep the selection.
 */
export function useSelectedLesson(lessons: Lesson[], firstIndex: number, day = '') {
  const [selected, setSelected] = useState<{ index: number; day: string; lessons: Lesson[] }>()
  const select = (index: number) => setSelected({ index, day: selected?.day ?? day, lessons })
  if (selected?.lessons !== lessons && lessons.length > 0)
    setSelected({ index: selected?.day === day ? selected.index : firstIndex, day, lessons })
  const index = Math.max(Math.min(selected?.index ?? firstIndex, lessons.length - 1), 0)
  return { index, lesson: lessons[index] ?? emptyLesson, select }
}
