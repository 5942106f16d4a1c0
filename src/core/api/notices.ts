import { get, put } from './endpoint'

export type NoticeRecord = {
  id: number
  operate_status: '未读' | '已读'
  /** Both in ISO form. */
  send_date: string
  invalid_date?: string | null
  /** The icon's address also tells the kind of notice. */
  inform: { title: string; content: string; icon: string; url?: string }
}

export const noticeApi = {
  getNoticeList: get<{ informs_list: NoticeRecord[] }>('inform_center/all'),
  upDateNoticeStatus: put<void, { id: number; status: NoticeRecord['operate_status'] }>('inform_center/update'),
}
