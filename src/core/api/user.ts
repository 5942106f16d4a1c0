/*
 * Declares the account requests: study level, completion, stars, avatar and logout. Each entry
 * ties a path to the type of its response and, where it sends any, its fields. The types exist at
 * compile time only, so `fetchEditions` and `fetchGrades` still test whether their list arrived.
 * Those two requests pass through `withFields`, which lets callers give at most a publisher while
 * the flag is filled in here.
 */
import type { AvatarFrame } from '@/core/store'
import { get, post, put, withFields } from './endpoint'
import type { MedalRank } from './home'
import type { TermPosition } from './records'

export type InterestTags = { question: string; interest_tags: { code: string; txt: string }[] }

export type Completion = {
  /**
   * These entries name the term `semester`, as `termPosition` does, while those of
   * `unit_completion` name it `term`; map the field before comparing the two lists.
   */
  semester_completion: TermPosition[]
  /** `num` is the unit's number; a `status` of 100 means that all of it is done. */
  unit_completion: { term: number; publisher: number; num: number; status: number }[]
}

/** Kinds of login, truthy where bound. */
export type AccountBindings = Record<string, unknown>

/** `progress` is the percentage watched, as an integer. */
type VideoCompletion = TermPosition & { video_name: string; progress: number }

/**
 * The field is required, so a request object without the flag doesn't fit the types that include
 * this one.
 */
type Unsigned = { dontNeedAuth: boolean }

/**
 * The two study updates place a child differently. `updateStudyInfo` takes a term, and
 * `updateStudyInfoV2` a grade, which loses the half-year: terms 5 and 6 are both grade 3. In both,
 * `role` is 1 for a parent and 0 for a student.
 */
export const userApi = {
  getPublisherList: withFields(get('unit/publisher')<{ publisher_list: number[] }, Unsigned>, () => ({
    dontNeedAuth: true,
  })),
  getTermList: withFields(
    get('unit/term')<{ term_list: number[] }, { publisher: number } & Unsigned>,
    ({ publisher }: { publisher: number }) => ({ publisher, dontNeedAuth: true }),
  ),
  updateUserInfo: put('user/user_name_avatar')<void, { user_nickname: string; user_avatar: string }>,
  updateStudyInfo: put('user/study_info')<
    void,
    { publisher: number; term: number; study_unit_num: number; role: number }
  >,
  getUserAccount: get('user/account')<AccountBindings>,
  loginOut: post('auth/logout')<void>,
  /** In rising order. */
  getMedalRankList: get('medal/medal_rank_list')<{ medal_rank_list: MedalRank[] }>,
  getCompletion: get('otr/study/completion')<Completion>,
  getUserStars: get('user/star/values')<{ stars: number }>,
  /** The response has the stars that it earned. */
  videoFinish: put('user/video/completion')<{ stars: number }, VideoCompletion>,
  changeAvatar: put('user/change_user_avatar')<void, { url?: string }>,
  getAvatarInfo: get('user/user_avatar_frame')<{ f_id: AvatarFrame['f_id']; frame_limit_info: AvatarFrame[] }>,
  changeAvatarframe: put('user/change_user_avatar_frame_20220616')<void, { f_id: AvatarFrame['f_id'] }>,
  updateStudyInfoV2: put('user/study_info/v2')<void, { publisher: number; grade: number; role: number }>,
  getInterstTags: get('user/interest/tags_role')<{ child: InterestTags[]; parent: InterestTags[] }>,
}
