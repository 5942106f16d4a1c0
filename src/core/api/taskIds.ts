/** Below `done` a task is open; from `done` on its reward waits; `claimed` is the end. */
export const TaskStatus = { done: 100, claimed: 255 } as const

/** What earns stars. Screens report it without knowing whether the child has such a task. */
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
  /** One course video watched reports this and the next. */
  courseVideoWatched: 164,
  courseVideoWatchedToo: 168,
  coursePractisedPerfectly: 165,
} as const

/** What earns tickets of the challenge game. */
export const TicketTemplateId = { practiceFinished: 2, syncVideoFinished: 3, starCentreOpened: 4 } as const

/** What counts in the season's activities. `practiceFinished` is the newer report's, `practiceReported` the older one's. */
export const ActivityTaskTemplateId = { practiceFinished: 20, practiceReported: 30, syncVideoFinished: 40 } as const
