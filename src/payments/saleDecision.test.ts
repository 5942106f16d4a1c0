import { DAY, HOUR, MINUTE } from '@/core/utils/time'
import type { Order } from './orderBook'
import { type Decision, decideSale } from './saleDecision'

const NOW = Date.UTC(2027, 0, 10)
const SECOND = 1000

/** An order for a year's membership, so many ms old. */
const order = (state: Order['state'], age: number, more: Partial<Order> = {}): Order => ({
  account: '1',
  service: 'wechat',
  number: state,
  goodsId: 'vip_buy_9',
  at: NOW - age,
  state,
  ...more,
})
const course = { goodsId: 'class_buy_2010' }
const appStore = { service: 'appStore' } as const

/** With for how many ms the app has been in front. */
const cases: [string, Decision, Order[], number?][] = [
  ['nothing was ordered', 'sell', []],

  ['paid, and no page has shown it', 'show', [order('paid', MINUTE)]],
  ['the same, half an hour ago, and nothing was granted', 'show', [order('paid', 30 * MINUTE)]],
  [
    'the same, ten minutes ago, and granted: her own payment, of which a toast has told while the app started',
    'show',
    [order('paid', 10 * MINUTE, { isGranted: true })],
  ],
  [
    'somebody else has paid it, and it is bought again ten minutes later',
    'sell',
    [order('paid', 10 * MINUTE, { isByOther: true, isGranted: true })],
  ],
  [
    'another membership is paid and granted',
    'sell',
    [order('paid', MINUTE, { goodsId: 'vip_buy_3', isGranted: true })],
  ],

  ['paid and shown, and not granted yet', 'sayGranting', [order('paid', 5 * MINUTE, { isSeen: true })]],
  ['another membership is paid, and not granted yet', 'sayGranting', [order('paid', MINUTE, { goodsId: 'vip_buy_3' })]],
  ['never granted, half an hour later', 'sell', [order('paid', HOUR / 2, { isSeen: true })]],
  ['paid, shown and granted', 'sell', [order('paid', MINUTE, { isSeen: true, isGranted: true })]],

  ['the pay service calls it paid', 'sayChecking', [order('reported', 23 * HOUR)]],
  ['the App Store does, and its receipt is not verified', 'sayUnverified', [order('reported', HOUR, appStore)]],
  ['the same, for a day at most', 'sell', [order('reported', DAY + MINUTE), order('reported', 2 * DAY, appStore)]],

  ['no result, and just placed', 'poll', [order('opened', 30 * SECOND)]],
  ['no result, and back from WeChat after five minutes', 'poll', [order('opened', 5 * MINUTE)], 2000],
  ['no result, and back in the app for long', 'sell', [order('opened', 5 * MINUTE)]],
  ['no result, and too old to be paid', 'sell', [order('opened', 3 * HOUR)], 2000],

  ['unpaid after all, or shown to somebody else', 'sell', [order('unpaid', SECOND), order('shown', SECOND)]],
  ['a course is in doubt', 'sell', [order('reported', SECOND, course), order('paid', SECOND, course)]],
  ['one in doubt, and one paid', 'show', [order('reported', SECOND), order('opened', SECOND), order('paid', SECOND)]],
]

test.each(cases)('before a membership is sold: %s: %s', (_, decision, orders, inFrontFor = HOUR) => {
  expect(decideSale('vip_buy_9', orders, { now: NOW, inFrontFor, unanswered: [] })).toBe(decision)
})

test('a course that was paid half an hour ago is shown, not sold again', () => {
  const paid = order('paid', 30 * MINUTE, { isGranted: true, ...course })
  expect(decideSale(course.goodsId, [paid], { now: NOW, inFrontFor: HOUR, unanswered: [] })).toBe('show')
})

test('an old order without a result sells nothing while the server does not tell of it', () => {
  const old = order('opened', 3 * HOUR)
  expect(decideSale('vip_buy_9', [old], { now: NOW, inFrontFor: HOUR, unanswered: [old] })).toBe('sayChecking')
})
