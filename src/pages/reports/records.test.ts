import { SheetStars, testLabel } from './answerSheet/rules'
import { readQuestionReport, readQuestionReportV2, readTestReport } from './records'
import { scoreTexts } from './syncPractiseReport/rules'
import { unitNameIn } from './syncTestReport/rules'
import { toggleReason } from './unitPractiseReportAB/rules'
import { AccuracyBand } from './videoPractiseReport/rules'

test('a point is strong above 60 % of its full score', () => {
  const results = [
    ['a', 6, 10],
    ['b', 6.1, 10],
    ['c', 0, 0],
    ['d', 3, 0],
  ].map(([zsd_name, smart_score, full_score]) => ({ zsd_name, smart_score, full_score }))
  expect(readTestReport({ zsd_results: JSON.stringify(results) })).toMatchObject({
    strong: ['b', 'd'],
    weak: ['a', 'c'],
  })
})

test.each(['{', 'null', '{"answers":7}'])('the unreadable field %s costs a test neither score nor stars', (text) => {
  const report = readTestReport({ now_score: 80, stars: 8, zsd_results: text, answer_records: text })
  expect(report).toMatchObject({ score: 80, stars: 8, strong: [], weak: [], answers: [] })
})

test.each([
  [0, 10, 0],
  [2, 10, 1],
  [3, 10, 2],
  [6, 10, 3],
  [8, 10, 4],
  [999, 1000, 4],
  [7, 7, 5],
  [11, 10, undefined],
  [0, 0, undefined],
])('%d right of %d plays band %s', (correct_num, timunum, animation) => {
  expect(AccuracyBand(readQuestionReport({ correct_num, timunum }).accuracy)?.animation).toBe(animation)
})

test('a sync result writes its gains and awards', () => {
  const rewards = [
    { id: 1, num: 5 },
    { id: 2, num: 3 },
  ]
  const report = readQuestionReportV2({ rewards, score: { current: 0, new_unit: 12, total: 100 } })
  expect(report.awards).toBe('1:52:3')
  expect(scoreTexts(report)).toEqual({ gain: '0', total: '12.0' })
  expect(scoreTexts(readQuestionReportV2({}))).toEqual({ gain: '0', total: '0' })
  expect(['第1单元《周长》', '期中测验'].map(unitNameIn)).toEqual(['周长', '期中测验'])
})

test('an answer sheet rates and names its test', () => {
  expect([120, 100, 99.5, 80, 79.9, 60, 30, 29, Number.NaN].map(SheetStars)).toEqual([4, 5, 4, 4, 3, 3, 2, 1, 1])
  expect([testLabel(1006, 3), testLabel(1006, 12), testLabel(1021, 0)]).toEqual([
    '第三单元测试',
    '测试',
    '期末冲刺测试',
  ])
})

test.each([
  [
    [5, 0, 3],
    [0, 3, 5],
  ],
  [
    [1, 2, 4, 5],
    [4, 5],
  ],
  [[4, 1, 0, 0], [1]],
])('taps on the reasons %j leave %j', (taps, chosen) => {
  expect(taps.reduce<number[]>(toggleReason, [])).toEqual(chosen)
})
