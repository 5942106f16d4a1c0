import { noticeApi } from '@/core/api'
import { fetchNoticeNum } from './notices'

test('counts what is unread and still valid', async () => {
  const notices = [
    ['未读', '2999-01-01T00:00:00'],
    ['未读', undefined],
    ['未读', null],
    ['未读', '长期有效'],
    ['未读', '2020-01-01T00:00:00'],
    ['已读', '2999-01-01T00:00:00'],
  ].map(([operate_status, invalid_date]) => ({ operate_status, invalid_date }))
  jest.spyOn(noticeApi, 'getNoticeList').mockResolvedValue({ informs_list: notices } as never)
  expect(await fetchNoticeNum()).toBe(3)
})

test('a response without a list is a failure', async () => {
  jest.spyOn(noticeApi, 'getNoticeList').mockResolvedValue({} as never)
  await expect(fetchNoticeNum()).rejects.toThrow()
})
