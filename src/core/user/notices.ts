import { noticeApi } from '@/core/api'

/** A notice without a date, or with a text that is none, stays valid; `null` has passed long ago. */
const hasPassed = (date?: string | null) => date === null || Date.parse(date ?? '') < Date.now()

/** How many notices are unread and still valid. */
export async function fetchNoticeNum() {
  const { informs_list } = await noticeApi.getNoticeList()
  return informs_list.filter((notice) => notice.operate_status === '未读' && !hasPassed(notice.invalid_date)).length
}
