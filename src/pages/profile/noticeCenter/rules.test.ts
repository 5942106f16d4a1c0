/*
 * Pins down the order and filtering of the notice list and the choice of the screen a notice
 * opens.
 */
import type { NoticeRecord } from '@/core/api'
import { listed, targetOf } from './rules'

const inform = { title: '', content: '', icon: '' }
const notice = (id: number, operate_status: NoticeRecord['operate_status'], invalid_date?: string | null) => ({
  id,
  operate_status,
  invalid_date,
  send_date: '',
  inform,
})

test('unread notices come first, and only read ones stay after they expire', () => {
  const notices = [
    notice(1, '已读', '2001-01-01T08:00:00'),
    notice(2, '未读', '2001-01-01T08:00:00'),
    notice(3, '未读', '2999-01-01T08:00:00'),
    notice(4, '未读', null),
    notice(5, '已读'),
    notice(6, '未读', 'never'),
  ]
  // Notice 1 stays although it has expired, because it is read. Among the unread, 'never' keeps
  // notice 6 in the list, while null drops notice 4 just as the past date drops notice 2.
  expect(listed(notices).map(({ id }) => id)).toEqual([3, 6, 1, 5])
})

// The first two rows share an icon and differ in the link, which shows that a web link is tested
// before the icon.
test.each([
  ['/system-notice.png', 'https://example.test/a', 'webContentForNotice'],
  ['/system-notice.png', 'gameBox', 'noticeDetail'],
  ['/customer-notice.png', '', 'noticeFeedBack'],
  ['/gift.png', 'taskCenter', 'entry'],
  ['/gift.png', '', undefined],
])('icon %s with link "%s" opens %s', (icon, url, target) => {
  expect(targetOf({ ...inform, icon, url })).toBe(target)
})
