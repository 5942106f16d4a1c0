import { get, put } from './endpoint'

export type NoticeRecord = {
  id: number
  operate_status: '未读' | '已读'
  /** Both dates are ISO strings. */
  send_date: string
  invalid_date?: string | null
  /** The icon's URL also identifies the kind of notice. */
  inform: { title: string; content: string; icon: string; url?: string }
}

export const noticeApi = {
  getNoticeList: get('inform_center/all')<{ informs_list: NoticeRecord[] }>,
  upDateNoticeStatus: put('inform_center/update')<void, { id: number; status: NoticeRecord['operate_status'] }>,
}
