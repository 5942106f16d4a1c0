/*
 * Runs the task and membership handlers directly, without HTTP, against one signed-in account and
 * a clock that the tests move by hand. The account and the clock are made anew before each test,
 * so stars and redeemed codes do not carry over. The tests follow a task through creation,
 * completion and claim, then check what a new day and an expired membership change.
 */
import type { TaskRecord } from '../../src/core/api'
import { TaskTemplateId } from '../../src/core/api/taskIds'
import type { Family } from '../family'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { taskFamily } from './tasks'
import { vipFamily } from './vip'

/**
 * Eleven hours apart but on two dates at UTC+8, so the day changes although less than 24 hours
 * pass.
 */
const EVENING = Date.parse('2024-03-05T20:00:00+08:00')
const NEXT_MORNING = Date.parse('2024-03-06T07:00:00+08:00')

let ask: (family: Family, path: keyof Family, fields?: object) => unknown
let stars: () => number
let now: number

beforeEach(() => {
  const { account } = createPeople(keyPair()).accountOf('phone_num', '13900000000')
  now = EVENING
  // `now` is read at each call, so assigning it within a test moves the server time for later
  // requests.
  ask = (family, path, fields = {}) =>
    family[path]?.({ account, now, origin: '', query: fields as Record<string, string>, body: { ...fields } })
  stars = () => account.stars
})

const statusOf = (template_id: number) => {
  const { tasking_list } = ask(taskFamily, 'GET task/all') as { tasking_list: TaskRecord[] }
  return tasking_list.find((task) => task.template_id === template_id)?.status
}
const finish = (template_id: number) =>
  ask(taskFamily, 'PUT task/progress/id/template', { template_id, tasking_status: 100 })
const claim = (template_id: number) => ask(taskFamily, 'GET task/reward/new', { task_id: String(template_id) })

test('a task pays once, after it was done, and a daily one comes back the next day', () => {
  const { starCentreOpened, nicknameChanged } = TaskTemplateId
  expect(() => finish(starCentreOpened)).toThrow('没有这个任务')
  ask(taskFamily, 'POST task/all')
  expect(() => claim(starCentreOpened)).toThrow('奖励还不能领取')
  finish(starCentreOpened)
  finish(nicknameChanged)
  expect(statusOf(starCentreOpened)).toBe(100)
  claim(starCentreOpened)
  claim(nicknameChanged)
  // 5 for the daily task and 20 for the nickname, both undoubled.
  expect(stars()).toBe(25)
  finish(starCentreOpened)
  expect(() => claim(starCentreOpened)).toThrow('奖励还不能领取')

  now = NEXT_MORNING
  // The daily status was cleared, while the one-time task stays claimed.
  expect([statusOf(starCentreOpened), statusOf(nicknameChanged)]).toEqual([0, 255])
  expect(() => finish(starCentreOpened)).toThrow('没有这个任务')
})

test('the higher membership doubles the reward until it ends', () => {
  ask(vipFamily, 'POST vip/redeem_code', { redeem_code: 'TAVRIN365' })
  expect(() => ask(vipFamily, 'POST vip/redeem_code', { redeem_code: 'TAVRIN365' })).toThrow('已经使用过')
  ask(taskFamily, 'POST task/all')
  finish(TaskTemplateId.starCentreOpened)
  claim(TaskTemplateId.starCentreOpened)
  expect(stars()).toBe(10)

  // One day more than the code's 365, so the membership has ended.
  now += 366 * 24 * 60 * 60 * 1000
  ask(taskFamily, 'POST task/all')
  expect(ask(vipFamily, 'GET vip/user_vip_info')).toMatchObject({ expiration: 0 })
  finish(TaskTemplateId.starCentreOpened)
  claim(TaskTemplateId.starCentreOpened)
  expect(stars()).toBe(15)
})
