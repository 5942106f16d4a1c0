import { useRef, useState } from 'react'
import { useTimeout } from '@/components/hooks/useTimeout'
import { questionEnd } from '@/core/api'
import type { CourseVideo } from '@/core/navigation'
import { send } from '@/core/session/send'
import { dueQuestion, type Question, questionsOf } from './rules'

const VIDEO_QUESTION = 2001
const RESUME_DELAY = 1000

export type OpenQuestion = Question & { openedAt: number; chosen?: number }

/** Opens a lesson's questions, reports the answers, and calls `onResume` a second after each. */
export function useVideoQuestions(lesson: CourseVideo, onResume: () => void) {
  const [open, setOpen] = useState<OpenQuestion>()
  const lastOpened = useRef(0)
  const questions = questionsOf(lesson.actions)

  useTimeout(open?.chosen !== undefined && open, RESUME_DELAY, () => {
    setOpen(undefined)
    onResume()
  })

  return {
    open,
    /** Opens the question that is due at this position, if any, and returns it. */
    ask(position: number, step?: number) {
      const due = dueQuestion(questions, position, lastOpened.current, step)
      if (!due) return undefined
      lastOpened.current = position
      setOpen({ ...due, openedAt: Date.now() })
      return due
    },
    answer(chosen: number) {
      if (!open || open.chosen !== undefined) return
      setOpen({ ...open, chosen })
      const result = Number(chosen === open.rightOption)
      const seconds = Math.floor((Date.now() - open.openedAt) / 1000)
      const id = lesson._id?.$oid ?? ''
      send(() => questionEnd(VIDEO_QUESTION, id, open.index, '', result, '', 0, seconds, lesson.class_id || ''))
    },
    /** Closes an open question, and lets every question come again. */
    rearm() {
      lastOpened.current = 0
      setOpen(undefined)
    },
  }
}
