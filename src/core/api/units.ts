import type { KnowledgePoint } from '@/core/store'
import { get } from './endpoint'
import type { GradePosition, TermPosition } from './records'
import type { VideoInfo } from './videos'

/** `practice_type`: 0 after-class check, 1 thinking-advance exercise. */
type PointsOf = GradePosition & { practice_type?: 0 | 1; dontNeedAuth?: boolean }

/** Units come in the order of the book and are numbered from 1. */
export type UnitProgress = {
  unitid: number
  unitname: string
  /** Finished and total knowledge points. */
  finish_num: number
  zsd_num: number
  zsds: KnowledgePoint[]
}

export type SemesterKnowledgeProgress = { data: { semester: number; units: UnitProgress[] } }

/** A row about one mock test: `evaluate_id` 1006 a unit's, 1007 the mid-term, 1008 the final. */
export type TestRow = {
  evaluate_id: number
  unit_num: number
  unit_name?: string
  title?: string
  max_score?: number
  /** From 0 to 1. */
  correct_rate?: number
  done_cnt?: number
}

/** The second part of `q_num` (parts are joined by "-") is the unit's number. */
type LastPracticeRecord = { q_num?: string; knowledge_name?: string }

type Term = { term: number; publisher: number }

export const mockTestApi = {
  getStatistics: get('unit/semester/test/stat')<{ stat_list?: TestRow[] }, Term>,
  getHighestScores: get('unit/semester_test_highest_score')<{ test_highest_score: TestRow[] }, Term>,
}

export const knowledgeMapApi = {
  getLatestPractice: get('user/specified_semester_latest_practice_record')<
    LastPracticeRecord,
    { semester: number; publisher: number; unitId?: number }
  >,
  getSemesterKnowledgeProgress: get('ai/semester_knowledge_progress')<SemesterKnowledgeProgress, PointsOf>,
  getAllUnitInfos: get('unit/all_unit_info')<
    { unit_list: { unit_num: number; unit_name: string }[] },
    { term: number; publisher: number; dontNeedAuth?: boolean }
  >,
}

export type ZsdVideoChapter = { chatname: string; zsds: KnowledgePoint[]; videos?: VideoInfo[] }
export type ZsdVideoUnit = { unitid: number; unitname: string; chats: ZsdVideoChapter[] }
export type ZsdVideoTree = { data: { units: ZsdVideoUnit[] } }

/** @public */
export const unitVideoApi = {
  getUnitList: get('ai/semester/zsd/videos')<ZsdVideoTree, PointsOf>,
  getChickensoup: get('home/mottoes'),
  getVideoListTimes: get('home/videos/views')<
    { vvs_list: { video_name: string; views: number }[] },
    TermPosition & { dontNeedAuth?: boolean }
  >,
}
