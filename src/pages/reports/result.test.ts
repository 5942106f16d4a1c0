import { scoreBand } from '@/core/learning/scoreBand'
import { phone } from '@/platform/phone'
import { completedPart } from './completion'
import { ResultSound } from './ResultSound'

test.each([
  [0, 0, 'failed'],
  [30, 1, 'failed'],
  [30.5, 2, 'succeed'],
  [80, 3, 'succeed'],
  [80.5, 4, 'succeed'],
  [99.9, 4, 'succeed'],
  [100, 5, 'succeed1'],
  [101, undefined, undefined],
  [Number.NaN, undefined, undefined],
])('a score of %d is worth %s stars and plays %s', (score, stars, sound) => {
  phone.reset()
  ResultSound(score)
  expect(scoreBand(score)).toBe(stars)
  expect(phone.sounds).toEqual(sound ? [`src/pages/assets/${sound}.wav`] : [])
})

const place = { term: 5, publisher: 1, unitid: 3 }
const term = { semester: 5, publisher: 1 }
const unit = { term: 5, publisher: 1, num: 3, status: 100 }

test.each([
  ['a complete term, before its unit', 'term', [term], [unit]],
  ['a complete unit', 'unit', [{ ...term, semester: 4 }], [unit]],
  ['no unit of another edition', undefined, [], [{ ...unit, publisher: 2 }]],
  ['no other unit', undefined, [], [{ ...unit, num: 4 }]],
  ['no unit that lacks a point', undefined, [], [{ ...unit, status: 99 }]],
  ['nothing where the server lists nothing', undefined, undefined, undefined],
])('praise is for %s', (_, part, semester_completion, unit_completion) => {
  expect(completedPart({ semester_completion, unit_completion }, place)).toBe(part)
})
