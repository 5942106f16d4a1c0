/*
 * Checks the pure functions of `rules` without rendering anything. Two builders supply the
 * smallest valid input, and each case overrides what it is about. Part data goes through `partOf`
 * first, so the selection and text cases cover that conversion as well.
 */
import type { PartContentV2 } from '@/core/api'
import {
  awardsText,
  configOf,
  dropsProgress,
  headerTitle,
  partOf,
  predictionText,
  selectedSet,
  shownMedals,
  startTexts,
  todayText,
} from './rules'

/**
 * 1.25 lies exactly between two tenths, so the expected "1.3分" also pins the rounding.
 */
const set = (do_type: number, improvable = 1.25) => ({ do_type, q_num: 5, improvable })
/**
 * `more` is spread last, so even a key given as undefined replaces the default.
 */
const part = (more: Partial<PartContentV2> = {}) =>
  partOf({
    part_id: 1,
    score: { improved: 0, improvable: 3 },
    next_questions: [set(1101), set(1102), set(1103)],
    videos: [],
    testing_points: [],
    ...more,
  })

test('the configuration has defaults, and its last item of a name counts', () => {
  expect(configOf()).toMatchObject({ questionTitle: '巧拿高分', testReward: '0', stars: 500, testTitle: '' })
  // Two items share a name; the second wins and also sets `stars`, as a number.
  const rewards = ['20', '30'].map((content) => ({ name: 'unit_capability_test_reward', content }))
  expect(configOf(rewards)).toMatchObject({ testReward: '30', stars: 30 })
})

test.each([
  [5, '第五单元:总复习'],
  [17, '第一单元:总复习'],
  [undefined, '总复习:总复习'],
])('show_number %s is titled %s', (show_number, title) => {
  expect(headerTitle({ number: 1, name: '总复习', chapters: [], show_number })).toBe(title)
})

test('scores', () => {
  // Whole predictions keep no decimal, others get one, while gains show one even for 2.
  expect([86, 86.46].map(predictionText)).toEqual(['86', '86.5'])
  expect([0, 2].map(todayText)).toEqual(['今日未提分', '今天+2.0分'])
})

// 1104 is not among the sets offered. As a choice it gives way to the set in progress; as the set
// in progress it is ignored and raises no warning.
test.each([
  [0, undefined, 1101, false],
  [0, 1102, 1102, false],
  [1101, 1102, 1101, true],
  [1104, 1103, 1103, false],
  [1103, 1104, 1103, false],
])('chosen %s with %s in progress selects %s, warning: %s', (chosen, last, selected, isWarned) => {
  // The set in progress carries 9 instead of 1.25, so the comparison proves that the result is
  // taken from `next_questions`.
  const content = part({ last_questions: last === undefined ? undefined : set(last, 9) })
  expect(selectedSet(content, chosen)).toEqual(set(selected))
  expect(dropsProgress(content, set(selected))).toBe(isWarned)
})

// The last row has 4 points gained of 3 possible: the value is capped at 3 and both texts change.
test.each([
  [{ improved: 0, improvable: 3, status: 0 }, 0, '1.3分', '开始提高'],
  [{ improved: 1, improvable: 3, status: 1 }, 1, '1.3分', '继续提高'],
  [{ improved: 4, improvable: 3, status: 1 }, 3, '已达上限', '赚星光'],
])('score %j', (score, improved, gain, label) => {
  expect(part({ score }).improved).toBe(improved)
  expect(startTexts(part({ score }), set(1101))).toEqual({ gain, label })
})

test('testing points get their tags, and videos show only beside a list of points', () => {
  const point = (level: number, flag: boolean) => ({
    testing_point: '',
    difficult_question: { question_id: 'q', is_fallible: flag, is_frequent: flag, level },
  })
  // A level of 0.4 still counts as difficult and 0.41 does not. The parsed `{}` gets past the type
  // checker as a point without a question, which must yield no tags.
  const { testingPoints } = part({ testing_points: [point(0.4, true), point(0.41, false), JSON.parse('{}')] })
  expect(testingPoints.map(({ tags }) => tags)).toEqual([['易错', '常考', '难题'], [], []])
  expect(part({ videos: [{ id: 1, name: '', url: '' }], testing_points: undefined }).videos).toEqual([])
})

test('four medals show at most; placeholders only without a list', () => {
  const medals = ['B', 'S', 'A+', 'A', 'A-'].map((type, id) => ({ id, type, num: 2 }))
  // Five medals go in and four come out, none of them with level B.
  expect(shownMedals(medals).map(({ level }) => level)).toEqual(['A-', 'S', 'A+', 'A'])
  expect(shownMedals([])).toEqual([])
  expect(shownMedals(undefined).map(({ level, num }) => `${level}x${num}`)).toEqual(['Sx0', 'A+x0', 'Ax0', 'A-x0'])
  // Each medal becomes `id:num`, here "0:2" and "1:2", joined without a separator.
  expect(awardsText(medals.slice(0, 2))).toBe('0:21:2')
})
