import { isMostlyWatched } from '../watching'
import { countedOn, dueQuestion, markOf, partsOf, positionPercentage, questionsOf, resumePosition } from './rules'

test.each([
  ['android', 10, 29],
  ['android', 1.2, 191],
  ['ios', 10, 229],
] as const)('on %s at rate %d, 80 %% of 100 s are passed after %d reports', (os, rate, expected) => {
  let seconds = 0
  let reports = 0
  for (; !isMostlyWatched(seconds, 100); reports++) seconds = countedOn(seconds, 100, rate, os)
  expect(reports).toBe(expected)
})

test('the counter stops at the duration', () => expect(countedOn(100.2, 100, 1, 'android')).toBe(100))

test.each([
  [0, 0, 0],
  [50, 100, 50],
  [98, 100, 100],
])('position %d of %d is reported as %d %%', (position, duration, expected) =>
  expect(positionPercentage(position, duration)).toBe(expected),
)

test.each([
  [80, 80],
  [299.2, 0],
  [-1, 0],
])('stored position %d of 300 s resumes at %d', (stored, expected) =>
  expect(resumePosition(stored, 300)).toBe(expected),
)

test('chapters without readable times are left out', () => {
  const structures = ['00:00-01:30', 'soon-02:00', ''].map((time_line) => ({ type: '例题', time_line }))
  expect(partsOf(structures)).toEqual([{ name: '例题', startTime: '00:00', endTime: '01:30' }])
})

describe('questions', () => {
  const questions = questionsOf([
    { type: '1', options_num: 7, answers: 1, time: '00:40' },
    { type: '1', answers: 0, time: '00:20' },
    { type: '4', answers: 0, time: '00:10' },
    { type: '4', answers: 0, time: '00:00' },
    { type: '4', answers: 0, time: 'later' },
  ])

  test('have five letters at most, or true and false', () =>
    expect(questions.slice(0, 2).map(({ options }) => options.join(''))).toEqual(['ABCDE', '√×']))

  test.each([
    ['in an unsorted list', 40.2, 10.1, 0.35, 0],
    ['with its index in the list', 10, 0, 0, 2],
    ['not before its time', 9.9, 0, 0.35, undefined],
    ['not after its window', 10.5, 0, 0.35, undefined],
    ['not again after its answer', 10.4, 10.1, 0.3, undefined],
    ['not without options', 20.1, 0, 0.35, undefined],
    ['not at 00:00', 1.2, 0, 1.2, undefined],
    ['although the report came late', 10.8, 0, 0.9, 2],
    ['not when rushed past', 12, 0, 3.5, undefined],
  ])('open: %s', (_, position, lastOpened, step, index) =>
    expect(dueQuestion(questions, position, lastOpened, step)?.index).toBe(index),
  )

  test.each([
    [1, 1, [undefined, 'right', undefined]],
    [0, 1, ['wrong', 'right', 'wrong']],
    [0, 9, ['wrong', 'wrong', 'wrong']],
  ])('answer %d, where %d is right', (chosen, right, marks) =>
    expect([0, 1, 2].map((option) => markOf(option, chosen, right))).toEqual(marks),
  )
})
