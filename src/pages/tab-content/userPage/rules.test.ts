import { levelLabel, rightsText } from './rules'

test.each([
  [1, 0, '一年级 学生'],
  [12, 1, '六年级 家长'],
  [13, 2, ' 学生'],
  [0, 1, ' 家长'],
])('term %d and role %d read "%s"', (term, role, label) => {
  expect(levelLabel(term, role)).toBe(label)
})

test.each([
  [0, '未激活'],
  [1000, '0天 到期'],
  [3 * 86_400_000 - 1, '2天 到期'],
])('%d ms of exchange rights read %s', (time, text) => {
  expect(rightsText(time)).toBe(text)
})
