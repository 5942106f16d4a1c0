import { TaskStatus } from '../../src/core/api/taskIds'
import { accountOf, accountState, dateOf } from '../accountState'
import { DAILY, tasks } from '../content/tasks'
import { type Account, type Call, type Family, refuse } from '../family'
import { hasDoubleStars } from './vip'

type Progress = { date: string; status: Record<number, number | undefined> }

const storedProgressOf = accountState((): Progress => ({ date: '', status: {} }))

/** The status of each task, by its id. Daily tasks begin anew at midnight. */
function progressOf(account: Account, now: number) {
  const progress = storedProgressOf(account)
  if (progress.date !== dateOf(now)) {
    progress.date = dateOf(now)
    for (const { id, type } of tasks) if (type === DAILY) delete progress.status[id]
  }
  return progress.status
}

function finish(call: Call, field: 'id' | 'template_id', wanted: unknown) {
  const status = progressOf(accountOf(call), call.now)
  const task = tasks.find((one) => one[field] === wanted) ?? refuse(400, 4000060, '没有这个任务')
  status[task.id] ??= TaskStatus.done
}

function claim(call: Call, isDouble: (account: Account) => boolean) {
  const account = accountOf(call)
  const status = progressOf(account, call.now)
  const task = tasks.find(({ id }) => id === Number(call.query.task_id))
  if (!task || status[task.id] !== TaskStatus.done) refuse(400, 4000061, '奖励还不能领取')
  status[task.id] = TaskStatus.claimed
  account.stars += task.task_stars * (isDouble(account) ? 2 : 1)
}

export const taskFamily: Family = {
  'POST task/all': () => ({}),
  'GET task/all': ({ account, now, query }) => {
    // Nothing belongs to the season's activities while there is no season.
    if (!account || query.belongs) return { tasking_list: [] }
    const status = progressOf(account, now)
    return { tasking_list: tasks.map((task) => ({ ...task, status: status[task.id] ?? 0 })) }
  },
  'PUT task/progress/id/tasking': (call) => finish(call, 'id', call.body.tasking_id),
  'PUT task/progress/id/template': (call) => finish(call, 'template_id', call.body.template_id),
  'GET task/reward': (call) => claim(call, () => false),
  'GET task/vip/reward': (call) =>
    claim(call, (account) => hasDoubleStars(account, call.now) || refuse(403, 40310, '会员才能领取双倍奖励')),
  'GET task/reward/new': (call) => claim(call, (account) => hasDoubleStars(account, call.now)),
  'POST task/reward/new/star_active': () => ({}),

  'POST competition/task/ticket/all': () => ({}),
  'PUT competition/ticket/progress/id/template': () => ({}),
  'PUT activities/activity/task/progress/template_id': () => ({}),
}
