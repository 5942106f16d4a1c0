/*
 * Pins the update rules against one fixed store record: the urgency at its version limits, what a
 * start offers, and the size and progress texts.
 */
import { offerAtStart, percentOf, sizeText, urgencyOf } from './rules'

/**
 * The two limits cut versions in three: below 7.2 forced, from 7.2 up to just below 7.6 optional,
 * from 7.6 on none.
 */
const newest = { version: '7.8', force_updates_version: '7.2', updates_tips_version: '7.6' }

test.each([
  ['7.1.9', 'forced'],
  ['7.2', 'optional'],
  ['7.5.9', 'optional'],
  ['7.6', 'none'],
  ['8', 'none'],
])('a phone that runs %s: %s', (running, urgency) => {
  expect(urgencyOf(newest, running)).toBe(urgency)
})

// The last row needs versions compared part by part as numbers: 7.10 is newer than 7.8, though it
// sorts before it as text.
test.each([
  ['7.3', undefined, { remember: '7.8' }],
  ['7.1', undefined, { remember: '' }],
  ['7.3', '7.5', { remember: '7.8' }],
  // The postponed version is outside the store's prompt range: postponing again isn't remembered.
  ['7.3', '7.1', { remember: '' }],
  ['7.3', '7.7', { remember: '' }],
  ['7.3', '7.8', undefined],
  ['7.1', '7.8', { remember: '' }],
  ['7.3', '7.10', undefined],
])('a start with %s that postponed %s offers %j', (running, postponed, offer) => {
  expect(offerAtStart(newest, running, postponed)).toEqual(offer)
})

test('formats download sizes and percentages', () => {
  expect([512, 1536, 3145728].map(sizeText)).toEqual(['512B', '1.50KB', '3.00MB'])
  // A total of zero or below counts as unknown, and 99.9 is floored, so 100 isn't shown early.
  expect([percentOf(999, 1000), percentOf(5, 0), percentOf(5, -1)]).toEqual([99, 0, 0])
})
