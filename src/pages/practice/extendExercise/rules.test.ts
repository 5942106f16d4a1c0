import type { UnitProgress } from '@/core/api'
import { cardsOf, challengeOf } from './rules'

test.each([
  [{ max_score: 100, typedo: 2, type_num: 5 }, 5, 'yellow', '挑战成功', '再次挑战'],
  [{ max_score: 85, typedo: 2, type_num: 5 }, 4, 'blue', '继续挑战', '继续挑战'],
  [{ max_score: 30, typedo: 5, type_num: 5 }, 1, 'blue', '立即挑战', '开始挑战'],
  [{}, 0, 'yellow', '立即挑战', '开始挑战'],
])('the card of %j', (point, stars, color, text, restartText) => {
  expect(challengeOf(point)).toEqual({ stars, color, text, restartText })
})

test('a card bears the label of its unit, and its own name where the unit has several', () => {
  const unit = (unitname: string, ...names: string[]) => ({ unitname, zsds: names.map((name) => ({ name })) })
  const units = [unit('混合运算', '巧添小括号'), unit('加与减', '巧算连加', '连减谜题'), unit('周长', '拼成的图形')]
  expect(cardsOf(units as UnitProgress[]).map(({ unitLabel, title }) => `${unitLabel} ${title}`)).toEqual([
    '第一单元 混合运算',
    '第二单元 巧算连加',
    '第二单元 连减谜题',
    '第三单元 周长',
  ])
})
