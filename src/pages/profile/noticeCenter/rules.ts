import type { NoticeRecord } from '@/core/api'
import { isNewNotice } from '@/core/user/notices'

type Inform = NoticeRecord['inform']

/** Unread first, each group in the server's order. An unread notice that has expired is left out. */
export const listed = (notices: NoticeRecord[]) => [
  ...notices.filter(isNewNotice),
  ...notices.filter(({ operate_status }) => operate_status === '已读'),
]

export const isSystemNotice = ({ icon }: Inform) => icon.includes('system-notice')

/** A web link wins over the kind of notice. Undefined for an activity without a link. */
export function targetOf(inform: Inform) {
  if (inform.url?.includes('http')) return 'webContentForNotice'
  if (isSystemNotice(inform)) return 'noticeDetail'
  if (inform.icon.includes('customer-notice')) return 'noticeFeedBack'
  return inform.url ? 'entry' : undefined
}
