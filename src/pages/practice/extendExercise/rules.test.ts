import type { UnitProgress } from '@/core/api'
import { cardsOf } from './rules'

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
