/** A status below `done` is in progress; from `done` the reward can be claimed; `claimed` is final. */
export const TaskStatus = { done: 100, claimed: 255 } as const

/** Tasks that earn stars. Screens report them without checking whether the child has the task. */
export const TaskTemplateId = {
  starCentreOpened: 10,
  clockedIn: 20,
  membershipViewed: 40,
  nicknameChanged: 70,
  newbieGuidePractised: 80,
  testingPointsViewed: 90,
  syncVideoFinished: 130,
  /** Reported by the task's own id. */
  questionnaireOpened: 140,
  /** Never reported, and never listed. */
  hidden: 150,
  partVideoWatched: 161,
  partOpened: 163,
  /** Watching a course video reports both this id and the next. */
  courseVideoWatched: 164,
  courseVideoWatchedToo: 168,
  coursePractisedPerfectly: 165,
} as const

/** Tasks that earn tickets for the challenge game. */
export const TicketTemplateId = { practiceFinished: 2, syncVideoFinished: 3, starCentreOpened: 4 } as const

/** Tasks of the season's activities. The newer report sends `practiceFinished`, the older one `practiceReported`. */
export const ActivityTaskTemplateId = { practiceFinished: 20, practiceReported: 30, syncVideoFinished: 40 } as const
