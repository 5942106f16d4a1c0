/*
 * Tests the question bank as a whole instead of single samples: each recipe, each point of two
 * editions, and the sums worked out again. The tests build ids from a recipe's kind, its place in
 * `recipes` and a seed, and `questionOf` turns them into questions. The tables at the end check
 * what certain points ask and what they must not ask yet.
 */
import { unitsOf } from '../textbooks'
import { IN_PRACTICE, questionOf, questionsFor, recipes, recipesOf } from '.'

test('every recipe gives questions whose answer can be given', () => {
  const ids = recipes.flatMap(({ kind }, number) =>
    Array.from({ length: 30 }, (_, seed) => `${kind}-${number}-${seed * 7919}`),
  )
  // An id without a question fails as well: its answer becomes 'none', which is no number.
  const faulty = ids.filter((id) => {
    const { ask, answer = 'none', why, choices } = questionOf(id) ?? {}
    const canBeGiven = choices ? choices.length > 1 && choices.includes(answer) : Number(answer) >= 0
    // Finds values that were missing from a text, and decimals with more than three places.
    return !canBeGiven || /undefined|NaN|\.\d{4}/.test(`${ask}${why}${answer}`)
  })
  expect(faulty).toEqual([])
})

test.each([1, 2])('every point of edition %i names its kind, and has enough different questions', (publisher) => {
  const units = Array.from({ length: 12 }, (_, index) => unitsOf(publisher, index + 1)).flat()
  const points = units.flatMap(({ chapters }) => chapters.flatMap((chapter) => chapter.points))
  const isServed = (point: string) =>
    recipesOf(point).length > 0 && questionsFor(point, 1, IN_PRACTICE).length === IN_PRACTICE
  expect(points.filter((point) => !isServed(point))).toEqual([])
})

test('the answer to a sum is what JavaScript makes of it', () => {
  // Keeps bare sums to be typed in; those with a slash or with choices are left out.
  const sums = recipes
    .flatMap(({ kind }, number) => questionOf(`${kind}-${number}-1`) ?? [])
    .filter(({ ask }) => /^[\d.()+×÷ -]+ = \?$/.test(ask) && !ask.includes('/'))
    .filter(({ choices }) => !choices)
  // Without this, a filter that matches nothing would let the loop below pass unnoticed.
  expect(sums.length).toBeGreaterThan(50)
  for (const { ask, answer } of sums) {
    // Cuts off " = ?" and swaps the signs: "12 ÷ 4 = ?" is run as 12 / 4.
    const value = new Function(`return ${ask.slice(0, -4).replaceAll('×', '*').replaceAll('÷', '/')}`)()
    expect(Number(answer)).toBeCloseTo(value)
  }
})

test.each([
  ['三位数的加减混合', /^\d{3} (\+ \d{3} -|- \d{3} \+) \d{3} = \?$/],
  ['圆的周长', /^圆的直径.*周长/],
  ['7的乘法口诀', /^(7 × \d|每盘有 7 个)/],
  ['五下·图形的运动挑战', /旋转/],
])('%s asks %s', (point, asked) => {
  for (const { ask } of questionsFor(point, 10, IN_PRACTICE)) expect(ask).toMatch(asked)
})

const hardDivision = /÷ \d = \d\d/

test.each([
  ['没有括号的混合运算', hardDivision],
  ['带小括号的混合运算', hardDivision],
  ['巧添小括号', /= \d\d，再乘/],
  ['商是2到5的除法', /商是 [^2-5]/],
  ['整十、整百数乘一位数', /^\d[1-9]0 ×/],
  ['按一个标准分类的统计', /一共|对着 1[12]/],
  ['1元以内的人民币', /一共 (\d元\d角|[2-9]元)/],
])('%s stays within what the child has learnt', (point, beyond) => {
  // The working is searched too, since a quotient that is too hard may appear only there.
  const texts = questionsFor(point, 1, 40).map(({ ask, why }) => `${ask} ${why}`)
  expect(texts.filter((text) => beyond.test(text))).toEqual([])
})
