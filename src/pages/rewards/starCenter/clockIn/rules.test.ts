/*
 * Checks the streak, button and length of weeks built from record types, and the stars read from a
 * notice.
 */
import { baseStarsOf, buttonOf, weekOf } from './rules'

test.each([
  ['3', 0, '立即签到'],
  ['110', 3, '已签到'],
  ['1123', 2, '立即签到'],
  // The day after a missed one doesn't count.
  ['1121', 2, '已签到'],
  ['23', 0, '立即签到'],
  ['1111111', 7, '领取奖励'],
  ['1111114', 7, '已领取奖励'],
])('days of the types %s make a streak of %d and the button "%s"', (types, streak, label) => {
  // `consecutive_days` is the position plus one, so the streak tells which day was chosen: '1123'
  // gives 2, as the third day is missed and the fourth isn't done.
  const clocking_list = [...types].map((type, index) => ({
    clocking_id: index,
    create_time: 0,
    record_type: Number(type),
    consecutive_days: index + 1,
  }))
  const week = weekOf({ clocking_list })
  expect([week.streak, buttonOf(week).label, week.today, week.days.length]).toEqual([
    streak,
    label,
    types.length - 1,
    7,
  ])
})

test.each([
  ['获得20星光', false, 20],
  ['获得15星光', true, 7.5],
  ['打卡成功', false, 0],
  [undefined, true, 0],
])('"%s", doubled %s, has a base of %d', (text, isDb, stars) => {
  expect(baseStarsOf(text, isDb)).toBe(stars)
})
