import type { CoursePack } from '@/core/api'
import { recommendedFor } from './rules'

const pack = (fields: object) => ({ course_pack_id: 1, course_level: 'L1', ...fields }) as CoursePack

test.each([
  [1, ['L1']],
  [6, ['L1']],
  [8, ['L1', 'L2']],
  [9, ['L3']],
  [12, ['L4']],
])('term %i is offered the unbought packs of %j', (term, levels) => {
  const packs = ['L1', 'L2', 'L3', 'L4'].flatMap((course_level) => [
    pack({ course_level }),
    pack({ course_level, is_buy: true }),
  ])
  expect(recommendedFor(packs, term).map(({ course_level }) => course_level)).toEqual(levels)
})

test('a pack without a type is a topic course, and a later lesson repeats no tag', () => {
  const rcds = [['甲', '甲'], [], ['甲', '乙']].map((names) => ({ tags: names.map((name) => ({ name, type: 1 })) }))
  const [found] = recommendedFor([pack({ rcds: [...rcds, {}] })], 1)
  expect(found?.course_pack_type).toBe(3)
  expect(found?.tags.map(({ name }) => name)).toEqual(['甲', '甲', '乙'])
})
