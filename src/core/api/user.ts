import * as http from '@/core/api/http'
import type { AvatarFrame } from '@/core/store'
import { get, post, put } from './endpoint'
import type { MedalRank } from './home'
import type { TermPosition } from './records'

export type InterestTags = { question: string; interest_tags: { code: string; txt: string }[] }

export type Completion = {
  semester_completion: TermPosition[]
  /** `num` is the unit's number; a `status` of 100 means that all of it is done. */
  unit_completion: { term: number; publisher: number; num: number; status: number }[]
}

export const userApi = {
  getPublisherList: () => http.get<{ publisher_list: number[] }>('unit/publisher', { dontNeedAuth: true }),
  getTermList: ({ publisher }: { publisher: number }) =>
    http.get<{ term_list: number[] }>('unit/term', { publisher, dontNeedAuth: true }),
  updateUserInfo: put<void, { user_nickname: string; user_avatar: string }>('user/user_name_avatar'),
  updateStudyInfo: put<void, { publisher: number; term: number; study_unit_num: number; role: number }>(
    'user/study_info',
  ),
  loginOut: post('auth/logout'),
  /** In rising order. */
  getMedalRankList: get<{ medal_rank_list: MedalRank[] }>('medal/medal_rank_list'),
  /** The second part of `q_num` (parts are joined by "-") is the unit's number. */
  getLastStudyInfo: (semester: number, publisher: number) =>
    http.get<{ q_num?: string; knowledge_name?: string }>('user/specified_semester_latest_practice_record', {
      semester,
      publisher,
    }),
  getCompletion: get<Completion>('otr/study/completion'),
  getUserStars: get<{ stars: number }>('user/star/values'),
  /** `progress` is the whole percentage watched; the answer's stars are those that it earned. */
  videoFinish: put<{ stars: number }, TermPosition & { video_name: string; progress: number }>('user/video/completion'),
  changeAvatar: put<void, { url?: string }>('user/change_user_avatar'),
  getAvatarInfo: get<{ f_id: AvatarFrame['f_id']; frame_limit_info: AvatarFrame[] }>('user/user_avatar_frame'),
  changeAvatarframe: put<void, { f_id: AvatarFrame['f_id'] }>('user/change_user_avatar_frame_20220616'),
  updateStudyInfoV2: put<void, { publisher: number; grade: number; role: number }>('user/study_info/v2'),
  getInterstTags: get<{ child: InterestTags[]; parent: InterestTags[] }>('user/interest/tags_role'),
}
