import { get, post } from './endpoint'
import type { TermPosition } from './records'

export type SyncId = string | number

/** One of a part's practice sets: 1 testing points, 2 easy mistakes, 3 hard questions. */
export type ExerciseProgress = {
  type: number
  all_q_num: number
  done_q_num: number
  wrong_q_num: number
  /** 4 complete, 2 with a warning. */
  status: number
}

export type SyncPart = {
  id: SyncId
  number: number
  name: string
  video_num?: number
  timu_num?: number
  test_point_num?: number
  exercise_progress?: ExerciseProgress[]
  /** 1 in progress, 2 complete. */
  score?: { status: number }
}

export type SyncChapter = { number: number; name: string; parts: SyncPart[] }

/** A unit's review test. `start_id` counts the questions already answered. */
export type SyncTest = { id: SyncId; max_score?: number; timu_num: number; start_id?: number; is_finished?: boolean }

export type SyncUnit = {
  number: number
  name: string
  /** The number in the unit's label, 1 to 16; absent for a review unit. */
  show_number?: number
  index?: number
  summary?: { level?: string }
  chapters: SyncChapter[]
  tests?: SyncTest[]
}

/** A term's textbook, and the child's last position in it. */
export type SyncUnitTree = {
  units: SyncUnit[]
  last_unit_number?: number
  last_chapter_number?: number
  last_part_number?: number
}

export type PartContent = {
  part_id: SyncId
  name: string
  timu_num: number
  timu_oknum: number
  full_right_num: number
  timu_failnum: number
  finish_num: number
  finished_video_num: number
  videos: { id: SyncId; name: string; url: string; cover: string }[]
  exercise_progress: ExerciseProgress[]
  testing_points: { testing_point: string; knowledge: string }[]
  /** The practice to open, where it is not the part's own. */
  name_id?: SyncId
  do_type?: number
}

/** A set of questions that can still raise the score. */
export type ImprovementSet = { do_type: number; q_num: number; improvable: number }

export type PartContentV2 = {
  part_id: SyncId
  score: { improved: number; improvable: number; status?: number }
  next_questions?: ImprovementSet[]
  last_questions?: ImprovementSet
  next_part?: { id?: SyncId }
  videos: { id: SyncId; name: string; url: string }[]
  testing_points: {
    testing_point: string
    difficult_question: { question_id: string; is_fallible: boolean; is_frequent: boolean; level: number }
  }[]
}

/** `do_type` 2003 is the unit's test, anything else a practice. */
export type NextZsd = {
  name_id: SyncId
  name: string
  do_type: number
  unit_number: number
  chapter_number: number
  part_number: number
}

export type UnitSummary = {
  /** The unit's capability test, and how many questions of each kind it has. */
  last_tests?: { id?: SyncId; is_finished?: boolean; question?: { types: { type: number; num: number }[] } }
  score: { prediction: number; improved_today: number; status: number }
  level: string
  comment: string
}

export type UnitSummaryV1 = {
  video_num: number
  finished_video_num: number
  /** In minutes. */
  learned_duration: number
  all_q_num: number
  done_q_num: number
  precision: number
  /** "A+" to "D", or "暂无" while the unit has no rating. */
  level: string
  /** The percentage of children that this one is ahead of. */
  level_percent: number
  finished_percent: number
}

/** `type` 2004 is a mid-term paper, anything else a final one. */
export type TestPaper = { id: SyncId; type: number; q_num?: number }

export type UnitTestingPoints = {
  name: string
  chapters: {
    name: string
    parts: { id: SyncId; name: string; testing_points?: { knowledge: string; testing_point: string }[] }[]
  }[]
}

export type MedalSummary = { total_star_value: number; medals?: { id: SyncId; type: string; num: number }[] }

export type SyncConfigItem = { name: string; content: string }

type Part = { part_id?: SyncId; app_version?: string }
type Unit = TermPosition & { unit_number: number }

export const syncLearnApi = {
  getSyncLearnList: get('aiedu/study/semesterunits')<{ data?: SyncUnitTree }, TermPosition>,
  getUnits: get('aiedu/v2/study/semesterunits')<{ data?: SyncUnitTree }, TermPosition>,
  getSyncLearnPartInfo: get('aiedu/study/partcontent')<{ data?: PartContent }, Part>,
  getSyncLearnPartInfoV2: get('aiedu/v2/study/partcontent')<{ data?: PartContentV2 }, Part>,
  getSyncLearnPartInfoNext: get('aiedu/study/nextzsd')<{ data?: NextZsd }, { do_type: 1001; name_id: SyncId }>,
  getUnitSummary: get('aiedu/study/unit/summary')<{ data?: UnitSummaryV1 }, Unit>,
  getUnitSummary2: get('aiedu/v2/study/unit/summary')<{ data?: UnitSummary }, Unit>,
  getUnitTestingPoints: get('aiedu/study/testpoints')<{ data?: UnitTestingPoints }, Unit>,
  getTestList: get('aiedu/study/paper')<{ data?: { papers?: TestPaper[] } }, TermPosition>,
  /** In seconds. */
  postLearnedDuration: post('aiedu/learned/duration')<void, { part_id: SyncId; learned_duration: number }>,
  getUnitMedals: get('aiedu/medals')<{ data?: MedalSummary }>,
  /** `type` 1 for a unit's test, 2 for the medals. */
  getReward: post('aiedu/reward')<{ data?: { star_value?: number } }, { type: 1 | 2 }>,
  getConfig: get('aiedu/config')<{ data?: { configs: SyncConfigItem[] } }>,
}
