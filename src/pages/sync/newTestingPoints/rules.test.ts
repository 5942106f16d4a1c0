/*
 * Checks which parts outlineOf turns into cards.
 */
import { outlineOf } from './rules'

test('only parts with points get a card, named after part, chapter or unit', () => {
  const testing_points = [{ knowledge: 'k', testing_point: 'p' }]
  const { cards } = outlineOf({
    name: 'U',
    chapters: [
      {
        name: 'C',
        parts: [
          { id: 1, name: 'P', testing_points },
          { id: 2, name: '', testing_points },
          { id: 3, name: 'Q' },
        ],
      },
      {
        name: '',
        parts: [
          { id: 4, name: '', testing_points },
          { id: 5, name: 'R', testing_points: [] },
        ],
      },
    ],
  })
  // Parts 3 and 5 drop out for missing and empty points. Part 2 borrows its chapter's name; part
  // 4, whose chapter has none, the unit's.
  expect(cards.map(({ id, name }) => `${id}${name}`)).toEqual(['1P', '2C', '4U'])
})
