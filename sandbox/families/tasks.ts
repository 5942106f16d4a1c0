/*
 * Keeps each account's progress on the ordinary tasks and pays their stars, handing activity tasks
 * over to the star pass. A task goes from no status to done by a report and from done to claimed
 * by a reward request, which adds the stars. Progress is stored per account and brought up to date
 * whenever it is read, so no timer is needed at midnight. Daily tasks can be finished only after
 * the app has had that day's tasks created.
 */
import { ActivityTaskTemplateId, TaskStatus, TaskTemplateId } from '../../src/core/api/taskIds'
import { accountOf, accountState, dateOf } from '../accountState'
import { DAILY, PRACTISED, tasks } from '../content/tasks'
import { type Account, type Call, type Family, refuse } from '../family'
import { pictureOf } from '../prizes'
import { claimActivityTasks, countActivity, listActivityTasks } from './starPass'
import { hasDoubleStars } from './vip'

/**
 * `date` is the day for which daily entries were last cleared. A task without an entry has not
 * been done.
 */
type Progress = { date: string; status: Record<number, number | undefined> }

const storedProgressOf = accountState((): Progress => ({ date: '', status: {} }))

/** The days for which the app has had the account's tasks created. */
const createdOf = accountState(() => ({ tasks: '', tickets: '' }))

/**
 * Stores just the date, so repeating the request on the same day changes nothing. A visitor gets
 * the same empty answer, but nothing is kept.
 */
function create({ account, now }: Call, kind: 'tasks' | 'tickets') {
  if (account) createdOf(account)[kind] = dateOf(now)
  return {}
}

const isCreated = (call: Call, kind: 'tasks' | 'tickets') => createdOf(accountOf(call))[kind] === dateOf(call.now)

/** The status of each task, by its id. Daily tasks begin anew at midnight. */
function progressOf(account: Account, now: number) {
  // This is the stored object itself: what `finish` and `claim` write into the returned `status`
  // persists.
  const progress = storedProgressOf(account)
  if (progress.date !== dateOf(now)) {
    progress.date = dateOf(now)
    // One-time tasks keep their entry, so they cannot be earned again on a later day.
    for (const { id, type } of tasks) if (type === DAILY) delete progress.status[id]
  }
  return progress.status
}

/**
 * `wanted` is compared strictly with the numeric ids, so a numeric string finds no task.
 */
function finish(call: Call, field: 'id' | 'template_id', wanted: unknown) {
  const status = progressOf(accountOf(call), call.now)
  const task = tasks.find((one) => one[field] === wanted)
  if (!task || (task.type === DAILY && !isCreated(call, 'tasks'))) refuse(400, 4000060, '没有这个任务')
  // Fills only a missing status. Overwriting a claimed one would let the same task be paid twice.
  status[task.id] ??= TaskStatus.done
}

function claim(call: Call, isDouble: (account: Account) => boolean) {
  const account = accountOf(call)
  const status = progressOf(account, call.now)
  // Query values are strings, hence the conversion.
  const task = tasks.find(({ id }) => id === Number(call.query.task_id))
  if (!task || status[task.id] !== TaskStatus.done) refuse(400, 4000061, '奖励还不能领取')
  status[task.id] = TaskStatus.claimed
  account.stars += task.task_stars * (isDouble(account) ? 2 : 1)
}

/**
 * Any entry counts, so the answer stays true after the reward has been claimed.
 */
export const hasFinishedNewbieTask = (account: Account, now: number) =>
  progressOf(account, now)[TaskTemplateId.newbieGuidePractised] !== undefined

/** A visitor is shown the daily tasks. */
function listTasks(call: Call) {
  const progress = call.account ? progressOf(call.account, call.now) : {}
  return tasks
    .filter(({ type }) => call.account || type === DAILY)
    .map((task) => {
      const status = progress[task.id] ?? 0
      const url = task.url.startsWith('/') ? call.origin + task.url : task.url
      return { ...task, status, url, icon: pictureOf(call, task.icon) }
    })
}

/** Either report of a practice counts as the same thing. */
function reportActivity(call: Call) {
  const { practiceFinished, practiceReported } = ActivityTaskTemplateId
  const template = call.body.template_id === practiceFinished ? practiceReported : Number(call.body.template_id)
  // A refusal from `finish` ends the request here, before the activity is counted.
  if (template === practiceReported) finish(call, 'template_id', PRACTISED)
  countActivity(call, template)
}

export const taskFamily: Family = {
  'POST task/all': (call) => create(call, 'tasks'),
  'GET task/all': (call) => ({ tasking_list: call.query.belongs ? listActivityTasks(call) : listTasks(call) }),
  'PUT task/progress/id/tasking': (call) => finish(call, 'id', call.body.tasking_id),
  'PUT task/progress/id/template': (call) => finish(call, 'template_id', call.body.template_id),
  'GET task/reward': (call) => claim(call, () => false),
  'GET task/vip/reward': (call) =>
    claim(call, (account) => hasDoubleStars(account, call.now) || refuse(403, 40310, '会员才能领取双倍奖励')),
  'GET task/reward/new': (call) => {
    // The id may belong to an activity task, so the star pass is tried first, and an ordinary
    // claim follows only if it took nothing.
    const isActivityTask = claimActivityTasks(call, Number(call.query.task_id))
    if (!isActivityTask) claim(call, (account) => hasDoubleStars(account, call.now))
  },

  'POST competition/task/ticket/all': (call) => create(call, 'tickets'),
  'PUT competition/ticket/progress/id/template': (call) =>
    isCreated(call, 'tickets') ? {} : refuse(400, 4000060, '没有这个任务'),
  'PUT activities/activity/task/progress/template_id': reportActivity,
}
