/*
 * Serves a fixed list of notices and remembers which of them each account has read. The list is
 * the same for everyone; an account adds only its set of read ids. Both handlers identify a notice
 * by its position from 1, so reordering the list changes what stored ids mean. Dates are worked
 * out from the call's clock, so a notice keeps its age whenever it is fetched.
 */
import type { NoticeRecord } from '../../src/core/api'
import { accountOf, accountState, DAY, dateOf } from '../accountState'
import { type Call, type Family, refuse } from '../family'

type Notice = {
  kind: 'system' | 'customer' | 'activity'
  title: string
  content: string
  /** A path stands for a page of this sandbox. */
  link?: string
  daysAgo: number
}

const VALID_DAYS = 30

/** A notice's id is its place in this list, from 1. */
const notices: Notice[] = [
  {
    kind: 'system',
    title: 'Pindo邀你来挑战',
    content: '新一轮数学挑战开始啦！答得又快又准，就能跑在最前面。快来和Pindo比一比吧！',
    link: 'gameCenter',
    daysAgo: 1,
  },
  {
    kind: 'customer',
    title: '你的专属客服来啦',
    content: '学习中遇到问题，或者对课程、会员有疑问，都可以请爸爸妈妈添加专属客服，我们会尽快回复。',
    daysAgo: 2,
  },
  {
    kind: 'activity',
    title: '做任务，赚星光',
    content: '完成每日任务，星光可以兑换礼品。',
    link: 'taskCenter',
    daysAgo: 3,
  },
  { kind: 'activity', title: '护眼小贴士', content: '练二十分钟，看看远处。', link: '/notice', daysAgo: 6 },
  { kind: 'system', title: '题库更新完成', content: '各年级的练习题已经更新，错题本里的记录都还在。', daysAgo: 45 },
]

/**
 * An account starts with the last two notices read and the first three unread.
 */
const readIdsOf = accountState(() => new Set([4, 5]))

const morningOf = (time: number) => `${dateOf(time)}T08:00:00`

/**
 * A call without an account gets an empty list, not a refusal. An expired notice is still listed:
 * at 45 days old, its `invalid_date` lies 15 days in the past.
 */
function recordsOf({ account, now, origin }: Call): NoticeRecord[] {
  if (!account) return []
  return notices.map(({ kind, title, content, link = '', daysAgo }, index) => ({
    id: index + 1,
    operate_status: readIdsOf(account).has(index + 1) ? '已读' : '未读',
    send_date: morningOf(now - daysAgo * DAY),
    invalid_date: morningOf(now + (VALID_DAYS - daysAgo) * DAY),
    inform: {
      title,
      content,
      icon: `${origin}/app/${kind}-notice.png`,
      url: link.startsWith('/') ? origin + link : link,
    },
  }))
}

export const noticeFamily: Family = {
  'GET inform_center/all': (call) => ({ informs_list: recordsOf(call) }),
  'PUT inform_center/update': (call) => {
    const id = Number(call.body.id)
    // Missing, zero, fractional and too large ids all miss the list and are refused here, before
    // the read set is touched.
    if (!notices[id - 1]) refuse(400, 4000060, '没有这条通知')
    const readIds = readIdsOf(accountOf(call))
    // Any other status, even a missing one, marks the notice unread again. Repeating a request
    // changes nothing.
    if (call.body.status === '已读') readIds.add(id)
    else readIds.delete(id)
  },
}
