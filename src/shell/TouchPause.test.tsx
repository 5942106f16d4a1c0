import type { ComponentType } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { act, type ReactTestInstance } from 'react-test-renderer'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { ToastLayer } from '@/components/ui/dialogs/ToastLayer'
import { starMallApi } from '@/core/api'
import * as http from '@/core/api/http'
import { useRequest } from '@/core/api/useRequest'
import { pauseTouches } from '@/core/ports/touchPause'
import { loadGoods } from '@/core/rewards/goods'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { setIsVip, setIsVipKnown, setLogin, setTvcNum, store } from '@/core/store'
import { scaleSize } from '@/core/style/scaling'
import { useUnlock } from '@/pages/courses/advanceClass2/useUnlock'
import { emptyLesson, type PackCatalogue } from '@/pages/courses/catalogue'
import { GoodsList } from '@/pages/rewards/exchangeBox/GoodsList'
import { ClockInBox } from '@/pages/rewards/starCenter/clockIn/ClockInBox'
import TaskCenterPage from '@/pages/rewards/taskCenter'
import { TaskListView } from '@/pages/rewards/tasks/TaskListView'
import { TaskList } from '@/pages/seasons/starsHelpActivity/tasks/TaskList'
import { useActivityTasks } from '@/pages/seasons/starsHelpActivity/tasks/useActivityTasks'
import { MallFolder } from '@/pages/tab-content/starLightCenter/MallFolder'
import { pass } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import { TouchPause } from './TouchPause'

jest.mock('@/core/api/http')

const good_list = [
  { id: 1, title: '风筝', attr: 4, stars: 10, goods_type: 2 },
  { id: 2, title: '积木', attr: 4, stars: 20, goods_type: 1 },
]
const days = [1, 2, 3].map((record_type) => ({ record_type }))

/** Whether the server has carried out what was asked. */
let isDone: boolean
let root: ReactTestInstance

const StarTab = () => (
  <MallFolder goods={useRequest([starMallApi.getMallList], loadGoods)} balance={5000} onSelected={() => {}} />
)
const ExchangeCentre = () => <GoodsList userStars={5000} cantChange={false} />
const ClockIn = () => <ClockInBox userStars={5000} switchStatus isSwitchBusy={false} permissionChecked={false} />

function Course() {
  const load = async () => ({ pack: { is_buy: isDone } }) as PackCatalogue
  const request = useRequest([[]], load)
  const { unlock } = useUnlock({ packId: 7, request, lesson: emptyLesson, coinNum: 120 })
  return (
    <Pressable onPress={() => unlock(true)}>
      <Text>消耗120Tavrin币解锁</Text>
    </Pressable>
  )
}

const textOf = (node: ReactTestInstance | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('')

function isOver(cover: ReactTestInstance, x: number) {
  const { left, width, transform = [] } = StyleSheet.flatten(cover.props.style)
  const { scaleX = 1 } = Object.assign({}, ...transform)
  return Math.abs(x - left - width / 2) < (width * scaleX) / 2
}

/** A tap where these buttons lie, the topmost first. */
async function tap(spot: string[], x = 200) {
  const touch = { nativeEvent: { changedTouches: [{ pageX: x, pageY: 400 }] } }
  await act(async () => {
    const layers = root.findByType(TouchPause)
    layers.findAllByType(View)[0]?.props.onTouchStart(touch)
    const [cover] = layers.findAll(({ props }) => props.onTouchStart && props.collapsable === false)
    if (cover && isOver(cover, x)) return cover.props.onTouchStart(touch)
    const buttons = spot.flatMap((label) => root.findAll((node) => node.type === Pressable && textOf(node) === label))
    const { disabled, onPress } = buttons[0]?.props ?? {}
    if (!disabled) onPress?.()
  })
}

/** Taps five times a second, or at another pace in ms. Returns all that was on screen meanwhile. */
async function tapFor(ms: number, spot: string[], pace = 200) {
  let seen = ''
  for (let passed = 0; passed < ms; passed += pace) {
    await tap(spot)
    await pass(pace)
    seen += `${textOf(root)} ${topScreen()[0]}`
  }
  return seen
}

// Once, since the throttle of `navigate` runs on from test to test.
beforeAll(() => {
  jest.useFakeTimers()
})
beforeEach(() => {
  accountLoggedIn('next', 'key')
  for (const action of [setLogin(), setIsVip(true), setIsVipKnown(true), setTvcNum(200)]) store.dispatch(action)
  isDone = false
  const bodies: Record<string, () => unknown> = {
    'starlight_mall/goods': () => ({ good_list }),
    'clocking/consecutive': () => ({ clocking_list: isDone ? days.map(() => ({ record_type: 1 })) : days }),
    'vip/user_vip_info': () => ({ expiration: 1e9, tvc: 200 }),
    'user/star/values': () => ({ stars: 4000 }),
  }
  jest.mocked(http.get).mockImplementation(async (path) => bodies[path]?.() ?? {})
})
afterEach(() => {
  openScreens(['index'])
})

/** Opens the place, whose request to `path` ends by `respond`. Returns how often it has been sent. */
async function open(Place: ComponentType, path: string, respond: () => Promise<unknown>) {
  jest.mocked(http.post).mockReset()
  jest.mocked(http.post).mockImplementation(async (asked) => (asked === path ? respond() : {}))
  const Page = () => (
    <>
      <TouchPause>
        <Place />
      </TouchPause>
      <OverlayLayer />
      <ToastLayer />
    </>
  )
  root = openScreens(['index'], { index: Page }).root
  await pass(600)
  return () => jest.mocked(http.post).mock.calls.filter(([asked]) => asked === path).length
}

test.each([
  ['a new screen', 'moment', 1],
  ['a dialog', 'rest', 0],
] as const)('a finger that goes on tapping reaches %s: after a %s', async (_, until, presses) => {
  const onPress = jest.fn()
  const Place = () => (
    <Pressable onPress={onPress}>
      <Text>返回</Text>
    </Pressable>
  )
  await open(Place, '', async () => ({}))
  await tap([])
  act(() => pauseTouches(until))
  await tapFor(400, ['返回'])
  expect(onPress).not.toHaveBeenCalled()
  await tapFor(400, ['返回'])
  expect(onPress).toHaveBeenCalledTimes(presses)
  await pass(600)
  await tap(['返回'])
  expect(onPress).toHaveBeenCalledTimes(presses + 1)
})

test.each([
  ['the finger slips by 60 units', 'doesn’t count', 60, undefined],
  ['the finger swipes', 'counts', 100, undefined],
  ['another finger rests beside it', 'doesn’t count', 100, 1],
])('where a dialog was, %s: the next tap there %s', async (_, counts, distance, identifier) => {
  const onPress = jest.fn()
  const Place = () => (
    <Pressable onPress={onPress}>
      <Text>返回</Text>
    </Pressable>
  )
  await open(Place, '', async () => ({}))
  await tap([])
  act(() => pauseTouches('longRest'))
  await tap(['返回'])
  const [cover] = root.findAll(({ props }) => props.onTouchMove)
  // `scaleSize` rounds up, and the tests’ window is tiny.
  const moved = { changedTouches: [{ identifier, pageX: 200, pageY: 400 - (scaleSize(160) * distance) / 160 }] }
  act(() => cover?.props.onTouchMove({ nativeEvent: moved }))
  await tap(['返回'])
  expect(onPress).toHaveBeenCalledTimes(Number(counts === 'counts'))
})

const after = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

test.each([
  [1, '10 ', '10 ', '确认兑换'],
  [2, '20 ', '前往<我的订单>', 'starOrder'],
])(
  'a finger that taps once a second until good %d is exchanged doesn’t press what then lies below it',
  async (id, price, below, opened) => {
    const spot = ['确认兑换', below]
    const count = await open(StarTab, `starlight_mall/goods/${id}`, async () => {
      await after(2600)
      return {}
    })
    await tap([price])
    await pass(600)
    await tapFor(3000, spot, 1000)
    expect(await tapFor(4000, spot, 1000)).not.toContain(opened)
    expect(count()).toBe(1)
    await pass(1600)
    expect(await tapFor(200, [below])).toContain(opened)
  },
)

test('two thumbs that drum on "确认兑换" buy one good', async () => {
  const count = await open(StarTab, 'starlight_mall/goods/1', async () => {
    await after(600)
    return {}
  })
  await tap(['10 '])
  await pass(600)
  for (let taps = 0; taps < 30; taps++) {
    await tap(['确认兑换', '10 '], 200 + (taps % 2) * scaleSize(200))
    await pass(130)
  }
  expect(count()).toBe(1)
  // Who then means the good beside it gets that.
  await pass(500)
  await tap(['10 '], 200 + scaleSize(200))
  expect(textOf(root)).toContain('确认兑换')
})

test('beside the finger that has bought a prize, its card can be used at once', async () => {
  await open(StarTab, 'starlight_mall/goods/2', async () => ({}))
  await tap(['20 '])
  await pass(600)
  await tap(['确认兑换'])
  await pass(100)
  await tap(['前往<我的订单>'], 200 - scaleSize(146))
  await pass(600)
  expect(topScreen()[0]).toBe('starOrder')
})

/** Claims take `delay` ms. */
function listTasks(statuses: number[], type = 1, delay = 0) {
  const task = { type, times: 1, url: 'starRule' }
  jest.mocked(http.get).mockImplementation(async (path, fields) => {
    if (path.startsWith('task/reward')) {
      await after(delay)
      statuses[Object(fields).task_id] = 255
    }
    if (path !== 'task/all') return {}
    return {
      tasking_list: statuses.map((status, id) => ({ ...task, id, status, complete_times: Number(status >= 100) })),
    }
  })
}

test.each([0, 2600])(
  'who taps on slowly opens the next task some 2 s after a reward that took %d ms',
  async (delay) => {
    listTasks([100, 0], 1, delay)
    await open(
      () => <TaskListView page="" taskType="" />,
      '',
      async () => ({}),
    )
    expect(await tapFor(delay + 1000, ['领奖励', '去完成'], 1000)).not.toContain('starRule')
    expect(await tapFor(3000, ['去完成'], 1000)).toContain('starRule')
  },
)

test.each([
  ['the task list', () => <TaskListView page="" taskType="" />, '领奖励', '去完成'],
  ['the task centre', TaskCenterPage, '领奖励', '去完成'],
  ['a season’s tasks', () => <TaskList tasks={useActivityTasks(async () => true)} />, '领取', '前往完成'],
])(
  'a finger that goes on tapping on a reward claims the next one, too, but opens no task: in %s',
  async (_, Place, claim, go) => {
    // The task centre moves only those of group 4.
    const statuses = [100, 100, 0]
    listTasks(statuses, Place === TaskCenterPage ? 4 : 1)
    await open(Place, '', async () => ({}))
    const seen = await tapFor(5000, [claim, go], 500)
    expect(statuses).toEqual([255, 255, 0])
    expect(seen).not.toContain('starRule')
    await pass(1600)
    expect(await tapFor(200, [go])).toContain('starRule')
  },
)

describe.each([
  ['the star mall', StarTab, ['确认兑换', '10 '], 'starlight_mall/goods/1', '兑换成功'],
  ['the exchange centre', ExchangeCentre, ['确认兑换', '兑换'], 'starlight_mall/goods/1', '兑换成功'],
  ['a missed day', ClockIn, ['确定', '补'], 'clocking/remediation', '补卡成功'],
  ['the clock-in', ClockIn, ['立即签到'], 'clocking/in', '打卡成功'],
  ['a course for coins', Course, ['消耗120Tavrin币解锁'], 'wx_pay/app_currency_to_buy', 'courseAdvView'],
])('a finger that taps five times a second on %s', (_, Place, spot, path, told) => {
  const hasConfirmation = spot.length > 1

  test.each([200, 2500, 5000, 8000])('sends once, and sees the end after %d ms', async (delay) => {
    const count = await open(Place, path, async () => {
      await after(delay)
      isDone = true
      return { notify_text: '10' }
    })
    if (hasConfirmation) {
      // The confirmation opens under the finger, and isn't pressed until that has rested.
      await tapFor(1400, spot)
      expect(count()).toBe(0)
      await pass(600)
    }
    expect(await tapFor(delay + 2000, spot)).toContain(told)
    expect(count()).toBe(1)
  })

  test('buys nothing twice, although the response is lost before the server acts', async () => {
    const count = await open(Place, path, async () => {
      after(16_000).then(() => {
        isDone = true
      })
      await after(15_000)
      throw new ClientError(-1, '')
    })
    let seen = ''
    for (const ms of [15_600, 600, 3000]) {
      if (hasConfirmation) await tapFor(400, spot)
      await pass(600)
      seen += await tapFor(ms, spot)
      await pass(600)
    }
    expect(seen).toContain('没有收到结果')
    // The server refuses a second clock-in, so a press sends it again.
    expect(count()).toBe(Place === ClockIn && !hasConfirmation ? 2 : 1)
  })
})
