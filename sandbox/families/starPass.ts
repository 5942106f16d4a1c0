/*
 * Keeps the star pass: daily tasks give experience, each 100 experience opens a level, and levels
 * hold awards to claim. Task progress comes from the reports that `countActivity` collects for the
 * day, and claiming a finished task moves its experience into the season's pass. The pass
 * remembers received groups by id, which is what stops a second claim. From the wish level on, one
 * gift of choice can be taken as well, on a path of its own.
 */
import type { TaskRecord } from '../../src/core/api'
import { ActivityTaskTemplateId, TaskStatus } from '../../src/core/api/taskIds'
import { accountOf, accountState, DAY } from '../accountState'
import { coins, gifts, memberDays, stars } from '../content/prizes'
import { type Account, type Call, type Family, refuse } from '../family'
import {
  askedGroups,
  awardGroupOf,
  byLogin,
  dayOf,
  type Group,
  grant,
  pictureOf,
  seasonAt,
  seasonState,
} from '../prizes'
import { isMember } from './vip'

const LEVEL_EXPERIENCE = 100
const WISH_LEVEL = 15
const TOP_LEVEL = 20

/**
 * Every level has a free group and a member group. Level 5 gives 60 stars freely, and 120 stars
 * with three member days to members. Multiples of 10 are tested first because they are multiples
 * of 5 too. Group ids come from the level, 51 and 52 here, so they don't clash.
 */
const levels = Array.from({ length: TOP_LEVEL }, (_, index) => {
  const level = index + 1
  const extra = level % 10 === 0 ? gifts(level === 10 ? 17 : 12) : [level % 5 === 0 ? memberDays(3) : coins(5)]
  const groups: Group[] = [
    { id: level * 10 + 1, reward_type: 1, prizes: [stars(10 + level * 10)] },
    { id: level * 10 + 2, reward_type: 2, prizes: [stars(20 + level * 20), ...extra] },
  ]
  return { level, groups }
})
/**
 * Kept out of `levels`, so the ordinary claim can't hand it out. Its id, 153, follows the level's
 * own 151 and 152.
 */
const wishGroup: Group = { id: WISH_LEVEL * 10 + 3, reward_type: 3, prizes: gifts(10, 12, 13, 14, 17, 18, 19, 20, 22) }

/** `experience` counts from level 1. The member stands one task below the wish level. */
const passOf = seasonState((account, isFirst) => {
  const experience = isFirst ? byLogin(account, { demo: 60, member: 1360, other: 0 }) : 0
  // Levels already passed start as received. With 1360 experience that is 13 levels, which leaves
  // the awards of level 14, where the member stands, to be claimed.
  const passed = levels.slice(0, Math.floor(experience / LEVEL_EXPERIENCE))
  return { experience, wishId: 0, received: new Set(passed.flatMap(({ groups }) => groups.map(({ id }) => id))) }
})

/**
 * 0 to 99 is level 1, 1360 is level 14, and from 1900 on it stays at 20.
 */
const levelOf = (experience: number) => Math.min(TOP_LEVEL, 1 + Math.floor(experience / LEVEL_EXPERIENCE))

const { practiceReported, syncVideoFinished } = ActivityTaskTemplateId

/** They begin anew each day. */
const activityTasks = [
  { id: 1001, template_id: practiceReported, times: 1, experience: 50, text: '完成1次练习', url: 'unitlist' },
  { id: 1002, template_id: practiceReported, times: 3, experience: 100, text: '完成3次练习', url: 'unitlist' },
  { id: 1003, template_id: syncVideoFinished, times: 1, experience: 50, text: '看完1个同步视频', url: 'smallClass' },
]
type ActivityTask = (typeof activityTasks)[number]

const storedDayOf = accountState(() => ({ day: 0, reports: [] as number[], claimed: new Set<number>() }))

/**
 * The reset happens on the first access of a new day, not at midnight. Reach the stored day
 * through this function, or yesterday's reports and claims would still count.
 */
function todayOf(account: Account, now: number) {
  const today = storedDayOf(account)
  if (today.day !== dayOf(now)) Object.assign(today, { day: dayOf(now), reports: [], claimed: new Set() })
  return today
}

export const countActivity = (call: Call, template: number) => todayOf(accountOf(call), call.now).reports.push(template)

/**
 * One report counts towards every task with its template: after two practices task 1001 is done,
 * while 1002 stands at 2 of 3. The count is capped at `times`, so further reports keep a task
 * done.
 */
function progressOf(call: Call, { id, template_id, times }: ActivityTask) {
  const today = call.account && todayOf(call.account, call.now)
  const complete_times = Math.min(times, today?.reports.filter((one) => one === template_id).length ?? 0)
  if (today?.claimed.has(id)) return { complete_times, status: TaskStatus.claimed }
  return { complete_times, status: complete_times === times ? TaskStatus.done : 0 }
}

export const listActivityTasks = (call: Call): TaskRecord[] =>
  activityTasks.map((task) => ({
    ...progressOf(call, task),
    id: task.id,
    template_id: task.template_id,
    times: task.times,
    url: task.url,
    type: 1,
    type_name: '每日任务',
    name: task.text,
    description: task.text,
    icon: '',
    task_stars: 0,
    weight: 10 - task.times,
    end: true,
    end_timestamp: (dayOf(call.now) + 1) * DAY - DAY / 3,
    awards: [{ icon: pictureOf(call, '26a1'), name: '经验值', count: task.experience }],
  }))

/** Claims the finished activity task of this id, or every finished one. False where there is none. */
export function claimActivityTasks(call: Call, id?: number) {
  const account = accountOf(call)
  // The list is fixed before anything is claimed. All three tasks together bring 200 experience,
  // two levels a day.
  const finished = activityTasks.filter(
    (task) => (id === undefined || task.id === id) && progressOf(call, task).status === TaskStatus.done,
  )
  for (const task of finished) {
    todayOf(account, call.now).claimed.add(task.id)
    passOf(account, call.now).experience += task.experience
  }
  return finished.length > 0
}

/**
 * Takes the one wish of the season; `wishId` 0 means that none was taken. The pass changes after
 * the prize is found, so a choice with an unknown id doesn't spend the wish.
 */
function claimWish(call: Call, pass: ReturnType<typeof passOf>) {
  const isOpen = levelOf(pass.experience) >= WISH_LEVEL && pass.wishId === 0
  // The result is dropped: the call matters for checking the request against what is open, which
  // is nothing while the wish is closed or spent.
  askedGroups(call, isOpen ? [wishGroup] : [])
  const { id } = Object(call.body.wish_choice)
  const prize = wishGroup.prizes.find((one) => one.id === id) ?? refuse(400, 4000074, '请先选择礼品')
  pass.wishId = prize.id
  pass.received.add(wishGroup.id)
  grant(call, prize)
}

export const starPassFamily: Family = {
  'GET starlight_mall/star_active_info': (call) => {
    const pass = call.account && passOf(call.account, call.now)
    const total = pass?.experience ?? 0
    // Guests get level 0, so no award is shown as waiting for them.
    const lv = pass ? levelOf(total) : 0
    const recordOf = (level: number, groups: Group[]) => ({
      star_lv: level,
      star_award: groups.map((group) => {
        // Membership plays no part in this status; `vip_status` goes along separately, and the
        // claim below checks it.
        const waiting = level <= lv ? TaskStatus.done : 0
        return awardGroupOf(call, group, pass?.received.has(group.id) ? TaskStatus.claimed : waiting)
      }),
    })
    // `experience` is the part within the current level: 1360 shows as 60 of 100. At the top level
    // the bar is shown full, since more experience leads nowhere.
    return {
      remain_time: seasonAt(call.now).secondsLeft,
      lv,
      experience: lv === TOP_LEVEL ? LEVEL_EXPERIENCE : total % LEVEL_EXPERIENCE,
      experience_limit: LEVEL_EXPERIENCE,
      vip_status: isMember(call.account, call.now),
      award_info_list: levels.map(({ level, groups }) => recordOf(level, groups)),
      is_special_show: { ...recordOf(WISH_LEVEL, [wishGroup]), wish_choice_id: pass?.wishId ?? 0 },
    }
  },
  'POST starlight_mall/star_award_receive': (call) => {
    const pass = passOf(accountOf(call), call.now)
    if (call.body.wish_choice) return claimWish(call, pass)
    // What can be claimed now: groups of the levels reached, not yet received, and member groups
    // only for members. Skipped awards of lower levels stay open.
    const open = levels
      .slice(0, levelOf(pass.experience))
      .flatMap(({ groups }) => groups)
      .filter(
        ({ id, reward_type }) => !pass.received.has(id) && (reward_type === 1 || isMember(call.account, call.now)),
      )
    for (const group of askedGroups(call, open)) {
      pass.received.add(group.id)
      for (const prize of group.prizes) grant(call, prize)
    }
  },
  'POST task/reward/new/star_active': (call) => {
    if (!claimActivityTasks(call)) refuse(400, 4000071, '没有可以领取的奖励')
  },
}
