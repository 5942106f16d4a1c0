import { monthOptions, newBankRow, oldBankRow } from './rules'

const answered = { question_id: 'q', answer: '3', update_time: new Date(2026, 2, 5, 8, 7).getTime() }

test.each([
  [1, '1-4-2', { isConquered: false, action: '去攻克', grade: '二年级', half: '下册', time: '03月05日 08:07' }],
  [0, '1-13', { isConquered: true, action: '查看', grade: '', half: '' }],
  [0, '7', { grade: '', half: '' }],
])('a row of the newer bank with status %d and id %s', (status, name_id, row) => {
  expect(newBankRow({ ...answered, id: 1, name: '乘法', do_type: 1001, status, name_id })).toMatchObject(row)
})

test.each([
  [1, 'R3-1-1', { isConquered: true, action: '查看', grade: '二年级', half: '上册' }],
  [0, '12-1', { isConquered: false, action: '查看', grade: '六年级', half: '下册' }],
])('a row of the older bank with status %d and number %s', (status, q_num, row) => {
  expect(oldBankRow({ ...answered, knowledge_name: '乘法', status, q_num })).toMatchObject(row)
})

test('months are labelled with two digits and asked for with one; unreadable ones are left out', () => {
  const march = { label: '2026年03月', value: '2026-3-01T00:00:00' }
  expect(monthOptions(['2026-03-01T00:00:00', '2026/3/5', '2026-03', 'soon'])).toEqual([march, march, march])
})
