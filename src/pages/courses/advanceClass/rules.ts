import type { Lesson } from '../catalogue'

/** What the play and practice buttons say for a lesson that can't be opened. */
export const closedText = (lesson: Lesson, { isStarted, isJoined }: { isStarted: boolean; isJoined: boolean }) =>
  isStarted && !isJoined ? '去解锁' : `${lesson.unlockTime}开课`
