/*
 * Calls the clock-in, sign-in and star mall handlers directly, through one merged table, with a
 * hand-made call in place of a request. A new account and a fixed evening hour are set before each
 * test, and a test lets days pass by adding to `now`. What the handlers remember about an account
 * therefore carries over between the calls of one test.
 */
import type { ClockInCycle, SignInInfo } from '../../src/core/api'
import { DAY } from '../accountState'
import type { Account, Family } from '../family'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { clockInFamily } from './clockIn'
import { signInFamily } from './signIn'
import { starMallFamily } from './starMall'

const keys = keyPair()
const family: Family = { ...clockInFamily, ...signInFamily, ...starMallFamily }

let account: Account
let now: number

beforeEach(() => {
  account = createPeople(keys).accountOf('phone_num', '13900000000').account
  now = Date.parse('2024-03-05T20:00:00+08:00')
})

/**
 * A path that no family has gives undefined instead of an error.
 */
const ask = (path: keyof Family, body = {}) => family[path]?.({ account, now, origin: '', query: {}, body })

/**
 * Joins the day codes into one string. Making up the missed day turns its 2 into a 1; the 3 is
 * today, not yet clocked.
 */
const clockedDays = () =>
  (ask('GET clocking/consecutive') as ClockInCycle).clocking_list.map(({ record_type }) => record_type).join('')

test('an exchange takes the stars or refuses, and a free good is given once a day', () => {
  account.stars = 500
  expect(ask('POST starlight_mall/goods/11')).toEqual({ exchangeCode: expect.stringMatching(/^TV/) })
  expect(() => ask('POST starlight_mall/goods/1')).toThrow('星光值不足')
  ask('POST starlight_mall/goods/5')
  expect(() => ask('POST starlight_mall/goods/5')).toThrow('已经领过')
  now += DAY
  ask('POST starlight_mall/goods/5')
  expect(account.stars).toBe(20)
})

test('a missed clock-in can be made up on the next day only', () => {
  account.stars = 40
  ask('POST clocking/in')
  expect(() => ask('POST clocking/in')).toThrow('已经签到')
  now += 2 * DAY
  expect(clockedDays()).toBe('123')
  ask('POST clocking/remediation')
  expect([clockedDays(), account.stars]).toEqual(['113', 10])
  now += 2 * DAY
  expect(clockedDays()).toBe('3')
})

test('a sign-in day pays a non-member once, and a daily cycle follows the newcomer’s', () => {
  const claim = (id: number, reward_type: number) => ask('POST clocking/receive_sign_info_reward', { id, reward_type })
  claim(1, 1)
  expect(() => claim(1, 1)).toThrow('没有可以领取')
  expect(() => claim(1, 2)).toThrow('会员')
  expect(() => claim(2, 1)).toThrow('没有可以领取')
  expect(account.stars).toBe(10)

  // The account starts on day 1, so six visits bring it to day 7 and the seventh opens the daily
  // cycle. The two-day gaps show that skipped days don't count.
  const visits = Array.from({ length: 7 }, () => {
    now += 2 * DAY
    const { sign_type, record_days } = ask('GET clocking/sign_in_info') as SignInInfo
    return [sign_type, record_days]
  })
  expect(visits.slice(-2)).toEqual([
    [1, 7],
    [2, 1],
  ])
})
