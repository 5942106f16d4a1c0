/*
 * Serves the profile side of an account: textbook and term, nickname and avatar, avatar frames,
 * the star balance and rewards for watched videos. Handlers check the request first and write
 * afterwards, so a refused one leaves the profile as it was. The worn frame and the rewarded
 * videos are kept beside the account with `accountState`, while the other values are written to
 * the account itself.
 */
import { accountOf, accountState, dateOf } from '../accountState'
import { EDITIONS, interests, TERMS } from '../content/learning'
import { type Call, type Family, refuse } from '../family'
import { isMember } from './vip'

/**
 * Matched anywhere within a nickname, not just as the whole name.
 */
const FORBIDDEN = ['笨蛋', '傻瓜', '混蛋', '白痴']
const VIDEO_STARS = 5

const STANDARD_FRAME = 'f01'
/**
 * An `open_level` of 0 is open to everyone, and any other level needs a current membership.
 */
const frames = [
  { f_id: STANDARD_FRAME, f_name: '头像1', url: '/app/avatar-frame-default.png', open_level: 0, desc: '注册即可获得' },
  { f_id: 'f02', f_name: '头像2', url: '/app/avatar-frame-vip-red.png', open_level: 1, desc: '开通会员' },
  { f_id: 'f03', f_name: '头像3', url: '/app/avatar-frame-vip-blue.png', open_level: 1, desc: '开通会员' },
]
const wornFrameOf = accountState(() => ({ id: STANDARD_FRAME }))
/**
 * Videos that have already paid their stars, each keyed by publisher, semester and name.
 */
const rewardedVideosOf = accountState(() => new Set<string>())

const mayWear = ({ account, now }: Call, frame: (typeof frames)[number]) =>
  frame.open_level === 0 || isMember(account, now)

/** The current term of a grade: the first semester runs from September to January. */
const termOf = (grade: number, now: number) => {
  // `dateOf` gives the month at positions 5 and 6. Grade 3 is term 5 in October and still in
  // January, and term 6 from February to August.
  const month = Number(dateOf(now).slice(5, 7))
  return grade * 2 - (month > 8 || month < 2 ? 1 : 0)
}

function study(call: Call, publisher: unknown, term: number) {
  const { user } = accountOf(call)
  // `publisher` is not converted, so it must arrive as a number; both callers convert the term
  // beforehand.
  if (!EDITIONS.includes(publisher as number) || !TERMS.includes(term)) refuse(400, 4000040, '请选择正确的教材和年级')
  Object.assign(user, { publisher, term, role: call.body.role === 1 ? 1 : 0 })
}

export const userFamily: Family = {
  'GET unit/publisher': () => ({ publisher_list: EDITIONS }),
  'GET unit/term': () => ({ term_list: TERMS }),
  'GET user/interest/tags_role': () => interests,
  'PUT user/study_info': (call) => study(call, call.body.publisher, Number(call.body.term)),
  'PUT user/study_info/v2': (call) => study(call, call.body.publisher, termOf(Number(call.body.grade), call.now)),

  'PUT user/user_name_avatar': (call) => {
    const { user } = accountOf(call)
    const { user_nickname, user_avatar } = call.body
    // Checked before the assignment, so a forbidden nickname also keeps the new avatar from being
    // stored.
    if (FORBIDDEN.some((word) => String(user_nickname).includes(word))) refuse(400, 4000044, '昵称不能含有敏感词汇')
    Object.assign(user, { user_nickname, user_avatar })
  },
  'PUT user/change_user_avatar': (call) => {
    if (!call.body.url) refuse(400, 4000041, '没有收到图片')
    accountOf(call).user.user_avatar = String(call.body.url)
  },
  'GET user/user_avatar_frame': (call) => ({
    f_id: call.account ? wornFrameOf(call.account).id : STANDARD_FRAME,
    frame_limit_info: frames.map((frame) => ({
      ...frame,
      url: call.origin + frame.url,
      use_status: mayWear(call, frame) ? 1 : 0,
      time_limit: 0,
    })),
  }),
  'PUT user/change_user_avatar_frame_20220616': (call) => {
    const account = accountOf(call)
    const frame = frames.find(({ f_id }) => f_id === call.body.f_id)
    // Membership is checked again here, because the list the app chose from may be older than its
    // expiry.
    if (!frame || !mayWear(call, frame)) refuse(400, 4000042, '还没有获得这个头像框')
    wornFrameOf(account).id = frame.f_id
  },

  'GET user/star/values': ({ account }) => ({ stars: account?.stars ?? 0 }),
  'PUT user/video/completion': (call) => {
    const account = accountOf(call)
    const { publisher, semester, video_name, progress } = call.body
    const rewarded = rewardedVideosOf(account)
    const video = `${publisher} ${semester} ${video_name}`
    // 80 percent is enough. A repeated report is answered with 0 stars instead of an error, so the
    // app may send it again.
    if (Number(progress) < 80 || rewarded.has(video)) return { stars: 0 }
    rewarded.add(video)
    account.stars += VIDEO_STARS
    return { stars: VIDEO_STARS }
  },
}
