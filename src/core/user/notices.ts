import { type NoticeRecord, noticeApi } from '@/core/api'
import { listOf, textOf } from '@/core/utils/safe'

/** A missing or unparsable `invalid_date` never expires; `null` counts as expired. */
export const isExpired = ({ invalid_date }: NoticeRecord) =>
  invalid_date === null || Date.parse(invalid_date ?? '') < Date.now()

export const isNewNotice = (notice: NoticeRecord) => notice.operate_status === '未读' && !isExpired(notice)

/** Fails for a body without the list. Missing texts become empty. */
export async function fetchNotices(): Promise<NoticeRecord[]> {
  const { informs_list } = await noticeApi.getNoticeList()
  if (!Array.isArray(informs_list)) throw new Error('the response has no list of notices')
  return listOf(informs_list).map(({ inform, send_date, ...notice }) => ({
    ...notice,
    send_date: textOf(send_date),
    inform: {
      title: textOf(inform?.title),
      content: textOf(inform?.content),
      icon: textOf(inform?.icon),
      url: textOf(inform?.url),
    },
  }))
}

export const fetchNoticeNum = async () => (await fetchNotices()).filter(isNewNotice).length
