/*
 * Runs the whole star centre page against a mocked HTTP layer, with the real store and fake time.
 * `open` sets the guide flags, renders the page as a tab or as a route and lets the first answers
 * arrive; the tests then press what they find by its text, move time on and compare the text or
 * the requests. The table of answers and the store are shared, so what one test changes there is
 * still in place for the next.
 */
import { Animated } from 'react-native'
import { act, type ReactTestInstance } from 'react-test-renderer'
import * as http from '@/core/api/http'
import { dropShared } from '@/core/api/shared'
import type { TabKey } from '@/core/navigation'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import * as state from '@/core/store'
import { phone } from '@/platform/phone'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import StarCenterPage from '.'

jest.mock('@/core/api/http')

/**
 * Answers by path, which tests replace to play a change on the server. There are 25 goods because
 * the strip shows 20 at first, so the appearance of number 20 proves a refill.
 */
const bodies: Record<string, unknown> = {
  'user/star/values': { stars: 0 },
  'push/switch': { switch: true },
  'clocking/consecutive': { clocking_list: [{ record_type: 3 }] },
  'task/all': { tasking_list: [] },
  'starlight_mall/goods': { good_list: Array.from({ length: 25 }, (_, id) => ({ id, title: `礼品${id}。` })) },
  'starlight_mall/goods_convert_infos': { good_convert_list: ['甲', '乙'].map((user_name) => ({ user_name })) },
}

/**
 * Joins the text in tree order, so that one pattern can also check what comes before what.
 */
const textOf = (node: ReactTestInstance | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('')

const asked = (method: 'get' | 'post', path: string) =>
  jest.mocked(method === 'get' ? http.get : http.post).mock.calls.filter(([one]) => one === path).length

async function open(activePageKey: TabKey | undefined, { isGuided = false, isFirstVisit = false } = {}) {
  // All three flags are set on each opening, as the store still holds those of the test before.
  const guides = [state.setDailyStatus, state.setTaskStatus, state.setShopGuideStatus].map((set) => set(isGuided))
  for (const action of [...guides, state.setFirstOpenStarCenter(isFirstVisit)]) state.store.dispatch(action)
  const Page = () => <StarCenterPage activePageKey={activePageKey} />
  const { root } = openScreens(['index'], { index: Page })
  await pass(10)
  return root
}

/** Under Jest an animation ends the moment it starts, and the strip would loop for ever. These take their time. */
function lasting(ms: number): Animated.CompositeAnimation {
  // Stopping clears the timer, so `onEnd` isn't called for an animation that was cut short.
  let timer: ReturnType<typeof setTimeout>
  const stop = () => clearTimeout(timer)
  return {
    start: (onEnd) => {
      timer = setTimeout(() => onEnd?.({ finished: true }), ms)
    },
    stop,
    reset: stop,
  }
}

// Only the time is imitated and no value moves: a delay of 3000 with a duration of 600 would end
// after 3600.
jest.spyOn(Animated, 'timing').mockImplementation((_, { delay = 0, duration = 0 }) => lasting(delay + duration))
// The first animation stands for the group, so its length alone decides when the group ends.
jest.spyOn(Animated, 'parallel').mockImplementation(([first]) => first ?? lasting(0))

beforeEach(() => {
  jest.useFakeTimers()
  // Never calls back, so work put off until idle doesn't run in these tests.
  globalThis.requestIdleCallback = jest.fn()
  // Clears the recorded calls but keeps implementations. The animation spies therefore last for
  // the whole run, while the HTTP answers, which tests replace, are set again below.
  jest.clearAllMocks()
  phone.reset()
  jest.mocked(http.get).mockImplementation(async (path) => bodies[path] ?? {})
  for (const send of [http.post, http.put, http.axiosDelete]) jest.mocked(send).mockResolvedValue({})
  state.store.dispatch(state.setAppState('active'))
  state.store.dispatch(state.setLogin())
})
afterEach(() => {
  openScreens(['index'])
})

test('as a tab it guides in three steps, and asks for the reminder only after the second', async () => {
  const root = await open('StarCenter', { isGuided: true })
  const queries: number[] = []
  for (const text of ['下一个(1/3)', '下一个(2/3)', '知道啦']) {
    // Counted before the press, so the last entry is the first that can include a query set off by
    // the second step.
    queries.push(asked('get', 'push/switch'))
    // Comparing with a list of one also proves that no second guide button is on the screen.
    expect(textOf(root).match(/下一个\(.\/3\)|知道啦/g)).toEqual([text])
    await act(async () => root.findByProps({ text }).props.onPress())
    await pass(10)
  }
  expect(textOf(root)).not.toContain('知道啦')
  expect(queries).toEqual([0, 0, 1])
})

// The columns are the permission, the number of posts that turn the reminder on, and the number of
// permission dialogs.
test.each([
  ['granted', 1, 0],
  ['denied', 0, 1],
] as const)('a first visit with notifications %s turns the reminder on %d times and asks %d times', async (...row) => {
  const [permission, turnedOn, dialogs] = row
  phone.notifications = permission
  await open('StarCenter', { isFirstVisit: true })
  expect(asked('post', 'push/switch')).toBe(turnedOn)
  expect(phone.events.filter(([, label]) => label === '触发_打卡提醒推送权限弹窗')).toHaveLength(dialogs)
})

test('as a tab the strip refills and the ticker advances', async () => {
  const root = await open('StarCenter')
  // Before any move the segments hold goods 0 to 9 and 10 to 19, so number 19 comes right before
  // the ticker.
  expect(textOf(root)).toMatch(/礼品0。.*礼品19。恭喜用户甲/)
  await pass(3600)
  expect(textOf(root)).toContain('礼品19。恭喜用户乙')
  await pass(16_600)
  // The first move refills the front segment from number 20 on.
  expect(textOf(root)).toContain('礼品20。')
})

test('a shop window that failed to load says so, and loads on request', async () => {
  // Goods kept from an earlier test would hide the failure.
  dropShared()
  jest.mocked(http.get).mockImplementation(async (path) => {
    if (path.startsWith('starlight_mall/')) throw new Error('away')
    return bodies[path] ?? {}
  })
  const root = await open(undefined)
  expect(textOf(root)).toContain('网络开小差了')
  expect(textOf(root)).not.toContain('恭喜用户')
  // The server is back before the press, so the reload has something to show.
  jest.mocked(http.get).mockImplementation(async (path) => bodies[path] ?? {})
  await act(async () => root.findByProps({ text: '刷新' }).props.onPress())
  await pass(10)
  expect(textOf(root)).toMatch(/礼品0。.*恭喜用户甲/)
})

test('as a route it has no guide or moving strip, but takes a balance of 0', async () => {
  // The server answers 0, so a check for a truthy balance would leave these 40 in place.
  state.store.dispatch(state.setUserStarsAll(40))
  const root = await open(undefined, { isGuided: true })
  // Longer than the tab needs for its first move, yet the strip still has to end with number 19.
  await pass(25_000)
  expect(textOf(root)).toMatch(/礼品0。.*礼品19。恭喜用户甲/)
  expect(textOf(root)).not.toContain('下一个')
  expect(state.selectUserStars(state.store.getState())).toBe(0)
})

test.each([
  ['of the previous account reports nothing', true, 0],
  ['counts as a task', false, 1],
])('a clock-in %s', async (_, hasNewLogin, reports) => {
  // Takes the `resolve` of the pending clock-in, so that the test chooses when the answer arrives.
  let answer = (_: object) => {}
  jest.mocked(http.post).mockImplementation(
    (path) =>
      new Promise((resolve) => {
        if (path === 'clocking/in') answer = resolve
        else resolve({})
      }),
  )
  const root = await open(undefined)
  const [button] = root.findAll((node) => node.props.onPress && textOf(node) === '立即签到')
  await act(async () => button?.props.onPress())
  // Either the account changes while the request is open, or the server now has the day as
  // clocked, which the reload will find.
  if (hasNewLogin) act(() => accountLoggedIn('next', 'key'))
  else bodies['clocking/consecutive'] = { clocking_list: [{ record_type: 1 }] }
  answer({ notify_text: '获得10星光' })
  await pass(10)
  // Other puts may be sent as well, so only bodies with this `template_id` are counted.
  const isClockIn = expect.objectContaining({ template_id: 20 })
  expect(jest.mocked(http.put).mock.calls.filter(([, body]) => isClockIn.asymmetricMatch(body))).toHaveLength(reports)
})

test('what was claimed on the other device is no longer offered', async () => {
  dropShared()
  const task = { id: 7, type: 1, name: '看看新奖品', status: 100, weight: 1 }
  // Set again, because the test before leaves the day clocked.
  bodies['clocking/consecutive'] = { clocking_list: [{ record_type: 3 }] }
  bodies['task/all'] = { tasking_list: [task] }
  const root = await open(undefined)
  // Shaped like a failed response; the clock-in gets it from a post and the task reward from a
  // get.
  const refusal = { status: 400, config: {}, data: { detail: { msg: '已经领过啦' } } }
  jest
    .mocked(http.post)
    .mockImplementation((path) => (path === 'clocking/in' ? Promise.reject(refusal) : Promise.resolve({})))
  jest
    .mocked(http.get)
    .mockImplementation((path) =>
      path === 'task/reward/new' ? Promise.reject(refusal) : Promise.resolve(bodies[path] ?? {}),
    )
  // Changed only after opening, so that the page still offers both claims and learns the new state
  // when it loads again.
  bodies['clocking/consecutive'] = { clocking_list: [{ record_type: 1 }] }
  bodies['task/all'] = { tasking_list: [{ ...task, status: 255 }] }
  for (const label of ['立即签到', '领奖励']) {
    const [button] = root.findAll((node) => node.props.onPress && textOf(node) === label)
    await act(async () => button?.props.onPress())
    await pass(10)
  }
  expect(textOf(root)).toMatch(/已签到.*已完成/)
})

test('a claimed reward isn’t offered again while the tasks can’t be loaded, but is once they are new', async () => {
  dropShared()
  bodies['task/all'] = { tasking_list: [{ id: 7, type: 1, name: '看看新奖品', status: 100, weight: 1 }] }
  const root = await open(undefined)
  let isAway = true
  // Only the task list fails. The claim itself gets an empty answer and succeeds.
  jest.mocked(http.get).mockImplementation(async (path) => {
    if (path === 'task/all' && isAway) throw new ClientError(-1, '')
    return bodies[path] ?? {}
  })
  const [claim] = root.findAll((node) => node.props.onPress && textOf(node) === '领奖励')
  await act(async () => claim?.props.onPress())
  await pass(10)
  // The list couldn't be loaded, so this can come only from the claim the page remembers.
  expect(textOf(root)).toContain('已完成')
  isAway = false
  // The table still has the task as claimable, so the next load that succeeds offers it again.
  await pass(60_000)
  expect(textOf(root)).toContain('领奖励')
})

test.each([
  ['saved', true],
  ['refused', false],
])('a change of the reminder that is %s leaves the switch as the server has it', async (_, isOn) => {
  bodies['push/switch'] = { switch: false }
  // A saved change alters the table before answering and a refused one leaves it, so the reload
  // tells the two apart.
  jest.mocked(http.post).mockImplementation(async (path) => {
    if (path !== 'push/switch') return {}
    if (!isOn) throw { data: { detail: { msg: '稍后再试' } }, status: 400, config: {} }
    bodies['push/switch'] = { switch: true }
    return {}
  })
  // The guide stays pending on the route, which doesn't show it.
  const root = await open(undefined, { isGuided: true })
  // Searches anew on each call, as the props belong to the latest render.
  const toggle = () => root.findAll((node) => node.props.role === 'switch' && node.props.onPress)[0]
  expect(toggle()?.props['aria-checked']).toBe(false)
  await act(async () => toggle()?.props.onPress())
  await pass(10)
  expect(toggle()?.props['aria-checked']).toBe(isOn)
})
