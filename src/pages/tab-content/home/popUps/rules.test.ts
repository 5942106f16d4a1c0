import { greetingFor, pictureSizeOf, type Situation } from './rules'

const popUp = (touch_condition: number, act_type = 2) => ({ touch_condition, act_type })
const usual: Situation = {
  popUp: popUp(1),
  hasGreeted: false,
  isOpenScreenPending: false,
  isFirstRun: false,
  wasShownToday: false,
  canJoinTrial: true,
  hasGuide: false,
}

test.each<[string, Partial<Situation>, string | null]>([
  ['once per run, even if one was shown today', { wasShownToday: true }, 'popUp'],
  ['a second time in a run', { hasGreeted: true, hasGuide: true }, null],
  ['behind the open-screen banner', { isOpenScreenPending: true, hasGuide: true }, null],
  ['first run only, on the first run', { popUp: popUp(2), isFirstRun: true }, 'popUp'],
  ['first run only, later', { popUp: popUp(2) }, null],
  ['daily, on a new day', { popUp: popUp(3) }, 'popUp'],
  ['daily, on the same day', { popUp: popUp(3), wasShownToday: true }, null],
  ['for a trial course that is open', { popUp: popUp(1, 1) }, 'popUp'],
  ['for a trial course that is not', { popUp: popUp(1, 1), canJoinTrial: false }, null],
  ['the guide and a pop-up', { hasGuide: true }, 'guide'],
  ['the guide alone', { hasGuide: true, popUp: null }, 'guide'],
  ['the guide without a trial course', { hasGuide: true, canJoinTrial: false }, 'popUp'],
  ['nothing', { popUp: null }, null],
])('%s', (_, change, greeting) => {
  expect(greetingFor({ ...usual, ...change })).toBe(greeting)
})

test.each([
  ['a.png', undefined, 738],
  ['type1/type3.png', undefined, 990],
  ['type12.png', 'type3', 738],
  ['a.png', 'type2', 836],
])('the picture %s after %s is %d high', (url, previous, height) => {
  expect(pictureSizeOf(url, pictureSizeOf(previous)).height).toBe(height)
})
