import { createSandbox, demoLogin, memberLogin } from '@/../sandbox'
import type { TaskRecord } from '@/core/api'
import { TaskStatus, TaskTemplateId } from '@/core/api/taskIds'
import { DAY, HOUR, MINUTE } from '@/core/utils/time'
import { startApp } from '@/testing/startApp'

const sandbox = createSandbox({ now: () => Date.now() })
const PATH = 'user/study_info/v2'
const level = { publisher: 2, grade: 5, role: 1 }

let app: ReturnType<typeof startApp>
let outbox: typeof import('./outbox')
let arrived: string[]

const later = (ms: number) => jest.advanceTimersByTimeAsync(ms)
const count = () => sandbox.requests().filter((one) => one === `PUT ${PATH}`).length
const role = async () => (await app.get<{ role: number }>('home/basic_data')).role

async function start() {
  app = startApp(sandbox)
  outbox = require('./outbox')
  outbox.reportArrived.is((name) => arrived.push(name))
  await app.boot()
}
async function logIn({ phone, code }: typeof demoLogin) {
  await app.login(phone, code)
  await app.store.dispatch(app.setUserInfoAsync())
}
function replaceLevel(save: () => Promise<unknown>) {
  const levelOrder: typeof import('./levelOrder') = require('./levelOrder')
  return levelOrder.replaceLevel(save, () => outbox.withdraw('studyLevel'))
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] })
  localStorage.clear()
  sandbox.reset()
  arrived = []
  await start()
  await logIn(demoLogin)
})
afterEach(() => jest.useRealTimers())

test.each([
  ['never left', { away: true }],
  ['lost its response', { lost: true }],
  ['met a gateway’s failure', { status: 502 }],
  ['met a Wi-Fi login page', { html: '<html>' }],
  ['was one too many', { status: 429 }],
  ['met a gateway’s 404 page', { status: 404, html: '<html>' }],
])('a report that %s is repeated until the server has it', async (_, fault) => {
  sandbox.bend({ path: PATH, times: 2, ...fault })
  expect((await outbox.deliver('studyLevel', level)).end).not.toBe('granted')
  expect(arrived).toEqual([])
  await later(10_000)
  expect([count(), await role(), arrived]).toEqual([3, 1, ['studyLevel']])
  await later(3_600_000)
  expect(count()).toBe(3)
})

test('a server in trouble gets one report at a time, and the others follow the first that arrives', async () => {
  sandbox.bend({ path: 'home/video_play', status: 500 })
  sandbox.bend({ path: PATH, status: 500 })
  for (const vnum of [1, 2, 3, 4, 5]) outbox.deliver('videoPlayed', { vnum, times: 1 })
  await outbox.deliver('studyLevel', level)
  await later(0)
  const first = sandbox.requests().length
  await later(60_000)
  expect(sandbox.requests().length - first).toBeLessThan(8)

  // One that always fails holds up no other.
  sandbox.unbend()
  sandbox.bend({ path: PATH, status: 500 })
  await later(600_000)
  expect(arrived).toEqual(Array(5).fill('videoPlayed'))
})

test('reports that meet some seconds of trouble together arrive soon after it', async () => {
  sandbox.bend({ status: 502 })
  for (const vnum of [1, 2, 3, 4, 5, 6]) outbox.deliver('videoPlayed', { vnum, times: 1 })
  await later(5000)
  sandbox.unbend()
  await later(15_000)
  expect(arrived).toHaveLength(6)
})

test('a report that fails while an earlier one is being repeated is repeated, too', async () => {
  for (const fault of [{ away: true }, { delay: 14_000 }]) sandbox.bend({ path: PATH, times: 1, ...fault })
  sandbox.bend({ path: 'home/video_play', away: true, times: 1 })
  await outbox.deliver('studyLevel', level)
  await later(4000)
  await outbox.deliver('videoPlayed', { vnum: 1, times: 1 })
  await later(20_000)
  expect(arrived).toEqual(['studyLevel', 'videoPlayed'])
})

test('it outlives a restart, and a return to the network sends it at once', async () => {
  sandbox.bend({ path: PATH, away: true })
  await outbox.deliver('studyLevel', level)
  await start()
  outbox.sendUnsent()
  await later(60_000)
  expect(await role()).toBe(0)
  sandbox.unbend()
  outbox.sendUnsent()
  await later(0)
  expect([await role(), arrived]).toEqual([1, ['studyLevel']])
})

test('a slow study level doesn’t overwrite a newer one', async () => {
  sandbox.bend({ path: PATH, delay: 9000, times: 1 })
  const first = outbox.deliver('studyLevel', { ...level, role: 0 })
  await outbox.withdraw('studyLevel')
  const second = outbox.deliver('studyLevel', level)
  await later(20_000)
  expect([(await first).end, (await second).end, await role()]).toEqual(['granted', 'granted', 1])
})

test('answers that were given before the account has loaded are kept for it', async () => {
  await app.login(memberLogin.phone, memberLogin.code)
  const { resetUserInfo } = require('@/core/store') as typeof import('@/core/store')
  app.store.dispatch(resetUserInfo())
  sandbox.bend({ path: PATH, away: true, times: 1 })
  await outbox.deliver('studyLevel', level)
  await app.store.dispatch(app.setUserInfoAsync())
  outbox.sendUnsent()
  await later(10_000)
  expect([await role(), arrived]).toEqual([1, ['studyLevel']])
})

test.each([
  ['is saved', {}, 0],
  ['has no response', { lost: true }, 0],
  ['is refused', { status: 400 }, 1],
])('when a newer study level %s, the older answers arrive only if it was refused', async (_, fault, expected) => {
  sandbox.bend({ path: PATH, away: true, times: 1 })
  await outbox.deliver('studyLevel', level)
  sandbox.bend({ path: 'user/study_info', times: 1, ...fault })
  const { userApi } = require('@/core/api') as typeof import('@/core/api')
  const newer = { publisher: 1, term: 7, role: 0, study_unit_num: 1 }
  await replaceLevel(() => userApi.updateStudyInfo(newer)).catch(() => {})
  await later(600_000)
  expect(await role()).toBe(expected)
})

test('it waits for the account that it belongs to', async () => {
  sandbox.bend({ path: PATH, away: true })
  await outbox.deliver('studyLevel', level)
  sandbox.unbend()
  await logIn(memberLogin)
  outbox.sendUnsent()
  await later(600_000)
  expect([await role(), count()]).toEqual([0, 1])
  await logIn(demoLogin)
  outbox.sendUnsent()
  await later(0)
  expect(await role()).toBe(1)
})

test('a report that fails while another account is logged in is sent once its own is back', async () => {
  sandbox.bend({ path: PATH, delay: 9000, away: true, times: 1 })
  outbox.deliver('studyLevel', level)
  await logIn(memberLogin)
  await logIn(demoLogin)
  outbox.sendUnsent()
  await later(20_000)
  expect(await role()).toBe(1)
})

test('an account that comes in while another’s reports are being sent has its own sent', async () => {
  sandbox.bend({ path: PATH, away: true })
  await outbox.deliver('studyLevel', level)
  await logIn(memberLogin)
  await outbox.deliver('studyLevel', level)
  sandbox.unbend()
  sandbox.bend({ path: PATH, delay: 9000, times: 1 })
  outbox.sendUnsent()
  await later(0)
  await logIn(demoLogin)
  outbox.sendUnsent()
  await later(9000)
  expect(await role()).toBe(1)
})

test('a study level that waits for an earlier one is saved to no other account', async () => {
  sandbox.bend({ path: PATH, delay: 9000, times: 1 })
  outbox.deliver('studyLevel', level)
  const save = jest.fn(async () => {})
  const saved = replaceLevel(save).catch(() => 'given up')
  await logIn(memberLogin)
  await later(20_000)
  expect([await saved, save.mock.calls.length]).toEqual(['given up', 0])
})

const task = 'task/progress/id/template'
const tries = () => sandbox.requests().filter((one) => one.endsWith(task)).length
const finishTask = (task: keyof typeof TaskTemplateId = 'syncVideoFinished') =>
  outbox.deliver('starTask', { template_id: TaskTemplateId[task], tasking_status: TaskStatus.done })
async function taskStatus(task: keyof typeof TaskTemplateId) {
  const { tasking_list } = await app.get<{ tasking_list: TaskRecord[] }>('task/all')
  return tasking_list.find(({ template_id }) => template_id === TaskTemplateId[task])?.status
}

test('a star task that was reported at several visits is repeated once', async () => {
  sandbox.bend({ path: task, away: true, times: 3 })
  for (const _ of [1, 2, 3]) await finishTask()
  await later(600_000)
  expect([tries(), arrived]).toEqual([4, ['starTask']])
})

test.each([
  ['neither completes today’s', false, 0],
  ['nor stands in for it', true, TaskStatus.done],
])('a daily task of yesterday %s, while one that is done only once still counts', async (_, isDoneToday, status) => {
  sandbox.bend({ path: task, away: true })
  for (const name of ['courseVideoWatched', 'courseVideoWatchedToo'] as const) await finishTask(name)
  jest.setSystemTime(Date.now() + 24 * 3_600_000)
  if (isDoneToday) await finishTask('courseVideoWatched')
  sandbox.unbend()
  outbox.sendUnsent()
  await later(600_000)
  expect([await taskStatus('courseVideoWatched'), await taskStatus('courseVideoWatchedToo')]).toEqual([
    status,
    TaskStatus.done,
  ])
})

const tasks = () => require('./completeTask') as typeof import('./completeTask')

test('the newcomer’s practice is done, also if the server lists it among the daily tasks', async () => {
  const template_id = TaskTemplateId.newbieGuidePractised
  sandbox.bend({
    path: 'task/all',
    method: 'GET',
    times: 1,
    body: { tasking_list: [{ template_id, type: 1, status: 0 }] },
  })
  await tasks().completeGuideTask()
  expect(await taskStatus('newbieGuidePractised')).toBe(TaskStatus.done)
})

describe('a practice', () => {
  const ACTIVITY = 'activities/activity/task/progress/template_id'
  const practise = () => tasks().completeActivityTask('practiceReported')
  /** As the task of three practices shows it. */
  async function practices() {
    const { tasking_list } = await app.get<{ tasking_list: TaskRecord[] }>('task/all', { belongs: 2 })
    return tasking_list.find(({ times }) => times === 3)?.complete_times
  }

  test.each([
    ['never reached the server', { away: true }],
    ['took effect, but had no response', { lost: true }],
    ['took effect long after the app had given up', { delay: 24_000 }],
  ])('counts once if its report %s, and so does the next one', async (_, fault) => {
    for (const count of [1, 2]) {
      sandbox.bend({ path: ACTIVITY, times: 1, ...fault })
      practise()
      await later(60_000)
      expect(await practices()).toBe(count)
    }
  })

  test('isn’t reported twice to a server that doesn’t tell how many it has counted', async () => {
    sandbox.bend({ path: 'task/all', method: 'GET', body: {} })
    sandbox.bend({ path: ACTIVITY, times: 1, lost: true })
    practise()
    await later(60_000)
    sandbox.unbend()
    expect(await practices()).toBe(1)
  })

  test('isn’t taken for another one that is still in doubt', async () => {
    for (const fault of [{ lost: true }, { away: true }]) sandbox.bend({ path: ACTIVITY, times: 1, ...fault })
    practise()
    practise()
    await later(60_000)
    expect(await practices()).toBe(2)
  })

  test('counts once if the app is closed while it is being reported', async () => {
    sandbox.bend({ path: ACTIVITY, delay: 3000, times: 1 })
    practise()
    await later(1000)
    await start()
    outbox.sendUnsent()
    await later(60_000)
    expect(await practices()).toBe(1)
  })

  test.each([
    ['all day', 12 * HOUR, 30],
    ['until midnight, which is near', 4 * MINUTE, 3],
  ])('counts although the list of the season’s tasks fails %s', async (_, left, minutes) => {
    const { restOfDay } = require('@/core/session/serverDay') as typeof import('@/core/session/serverDay')
    jest.setSystemTime(Date.now() + restOfDay() + DAY - left)
    sandbox.bend({ path: 'task/all', method: 'GET', status: 502 })
    sandbox.bend({ path: ACTIVITY, lost: true, times: 3 })
    practise()
    await later(minutes * MINUTE)
    sandbox.unbend()
    expect(await practices()).toBe(1)
  })

  test.each([
    ['back by three hours, after a lost response', -3 * HOUR, { lost: true }],
    ['back by a day', -DAY, { away: true }],
    ['forward by a day', DAY, { away: true }],
  ])('counts once, and on its day, although the clock is set %s', async (_, ms, fault) => {
    sandbox.bend({ path: ACTIVITY, times: 1, ...fault })
    await practise()
    jest.setSystemTime(Date.now() + ms)
    sandbox.setAhead(-ms)
    await later(MINUTE)
    expect([await practices(), arrived]).toEqual([1, ['activityTask']])
  })

  test('shows in the day’s tasks as soon as it has counted', async () => {
    const { keyOf, queryOf, selectDispatch } = require('@/core/api/cache') as typeof import('@/core/api/cache')
    const { taskApi } = require('@/core/api') as typeof import('@/core/api')
    sandbox.bend({ path: ACTIVITY, delay: 5000, times: 1 })
    practise()
    await later(1000)
    await selectDispatch(taskApi.getTaskList)()
    const isOld = () => queryOf(keyOf(taskApi.getTaskList, undefined))?.state.isInvalidated
    expect(isOld()).toBe(false)
    await later(5000)
    expect(isOld()).toBe(true)
  })

  test('of yesterday doesn’t count for today', async () => {
    sandbox.bend({ path: ACTIVITY, away: true })
    await practise()
    jest.setSystemTime(Date.now() + 24 * 3_600_000)
    sandbox.unbend()
    practise()
    outbox.sendUnsent()
    await later(60_000)
    expect(await practices()).toBe(1)
  })
})

test('a mistake in what follows a report’s arrival holds up no other report', async () => {
  outbox.reportArrived.is((name) => {
    arrived.push(name)
    throw new Error('a mistake')
  })
  sandbox.bend({ away: true })
  await outbox.deliver('studyLevel', level)
  await outbox.deliver('videoPlayed', { vnum: 1, times: 1 })
  sandbox.unbend()
  await later(60_000)
  expect(arrived).toEqual(['studyLevel', 'videoPlayed'])
})

test('a report of another day, and a server that doesn’t tell its time, hold up none of today', async () => {
  const { restOfDay } = require('@/core/session/serverDay') as typeof import('@/core/session/serverDay')
  await later(restOfDay() - 2 * MINUTE)
  await start()
  await logIn(demoLogin)
  sandbox.bend({ path: PATH, status: 502 })
  await outbox.deliver('studyLevel', level)
  await later(4 * MINUTE)
  sandbox.bend({ path: 'auth/server_timestamp', status: 502 })
  sandbox.bend({ path: 'home/video_play', away: true, times: 1 })
  outbox.deliver('videoPlayed', { vnum: 1, times: 1 })
  await later(30 * MINUTE)
  expect(arrived).toEqual(['videoPlayed'])
  sandbox.unbend()
  await later(10 * MINUTE)
  expect(arrived).toEqual(['videoPlayed', 'studyLevel'])
})

test('a report of another day waits for the network without a word', async () => {
  const { showToast } = require('@/core/ports/toast') as typeof import('@/core/ports/toast')
  const toasts: string[] = []
  showToast.is((text) => {
    toasts.push(text)
    return () => {}
  })
  sandbox.bend({ away: true })
  await outbox.deliver('studyLevel', level)
  jest.setSystemTime(Date.now() + DAY)
  await later(30 * MINUTE)
  expect(count()).toBeGreaterThan(0)
  expect(toasts).toEqual([])
})

test('a task waits until the server has created those of its day', async () => {
  await finishTask()
  jest.setSystemTime(Date.now() + 24 * 3_600_000)
  sandbox.bend({ path: 'task/all', method: 'POST', status: 500, times: 1 })
  await finishTask()
  await later(60_000)
  expect([await taskStatus('syncVideoFinished'), arrived]).toEqual([TaskStatus.done, ['starTask']])
})

test('what the server refuses, or the user has taken back, is not repeated', async () => {
  sandbox.bend({ path: PATH, status: 400, times: 1 })
  expect((await outbox.deliver('studyLevel', level)).end).toBe('refused')
  sandbox.bend({ path: PATH, away: true, times: 1 })
  await outbox.deliver('studyLevel', level)
  await outbox.withdraw('studyLevel')
  await later(600_000)
  expect(count()).toBe(2)
})
