import { buttonLabel, dayProgress } from './rules'

const task = (type: number, name: string, percent: number) => ({ type, name, percent })

test.each([
  [[task(1, '乘法', 90), task(2, '错题', 0), task(3, '周测', 50)], 83.3, '周测'],
  [[task(1, '乘法', 79), task(3, '周测', 80)], 89.5, '知识点练习'],
  [[task(2, '错题', 0)], 100, '去发现'],
  [[], 0, '去发现'],
])('%j is %d %% done and goes on with %s', (tasks, percent, label) => {
  const day = dayProgress(tasks)
  expect([day.percent, buttonLabel(day.next)]).toEqual([percent, label])
})
