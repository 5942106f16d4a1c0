import type { ElementType } from 'react'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import { entryNavigateFn, navigationRef, type RouteName, setParams, type TabKey } from '@/core/navigation'
import { hideAppTab, showAppTab } from '@/core/ports/appTab'
import { storage } from '@/core/storage'
import * as actions from '@/core/store'
import ImproveInfo from '@/pages/account/improveInfo'
import GameCenterPage from '@/pages/tab-content/gameCenter'
import UserPage from '@/pages/tab-content/userPage'
import { phone } from '@/platform/phone'
import { openScreens } from '@/testing/openScreens'
import RootTabsPage from '.'
import { AppTabPager } from './AppTabPager'

const { store } = actions
const mockAnswers: Record<string, unknown> = {}

jest.mock('@/core/api/http', () => {
  const answer = async (path: string) => {
    if (!(path in mockAnswers)) throw new Error(`no answer to ${path}`)
    return mockAnswers[path]
  }
  return { get: answer, post: answer, put: answer }
})

jest.mock('@/pages/tab-content/home', () => ({ __esModule: true, default: () => null }))
jest.mock('@/pages/tab-content/gameCenter', () => ({ __esModule: true, default: () => null }))
jest.mock('@/pages/tab-content/starLightCenter', () => ({ __esModule: true, default: () => null }))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

let app: ReactTestRenderer

async function start(screens: RouteName[] = ['index']) {
  app = openScreens(screens, { index: RootTabsPage })
  await pass(100)
}

const pager = () => app.root.findByType(AppTabPager).props as Parameters<typeof AppTabPager>[0]
const barItem = (key: TabKey) => app.root.find(({ props }) => props.item?.key === key)
const dots = () => pager().barList.flatMap(({ key, redDot }) => (redDot ? [key] : []))
const noticeNum = () => store.getState().user.noticeNum

async function press(key: TabKey) {
  act(() => barItem(key).props.onPress())
  await pass(0)
}

async function dispatch(...all: Parameters<typeof store.dispatch>[0][]) {
  act(() => {
    for (const action of all) store.dispatch(action)
  })
  await pass(0)
}

const unread = (count: number) => ({ informs_list: Array(count).fill({ operate_status: '未读' }) })

beforeEach(() => {
  jest.useFakeTimers()
  globalThis.requestIdleCallback = (action) => setTimeout(action) as unknown as number
  globalThis.cancelIdleCallback = clearTimeout
  phone.reset()
  for (const path of Object.keys(mockAnswers)) delete mockAnswers[path]
})
afterEach(async () => {
  act(() => app.unmount())
  await pass(5000)
})

test('the questionnaire stands in for the tabs until a child who has logged in has a study level', async () => {
  await dispatch(actions.setLogin(), actions.setIsFinshGrade(false))
  await start()
  expect(app.root.findAllByType(AppTabPager)).toHaveLength(0)
  act(() => app.root.findByType(ImproveInfo).props.onSuccess())
  await pass(0)
  expect(pager().activeKey).toBe('home')

  await dispatch(actions.setLogout(), actions.setIsFinshGrade(false))
  expect(app.root.findAllByType(AppTabPager)).toHaveLength(1)
})

test('hidden tabs mount when idle, a pressed one at once', async () => {
  const waiting: (() => void)[] = []
  globalThis.requestIdleCallback = (action) => waiting.push(action as () => void)
  const isThere = (page: ElementType) => app.root.findAllByType(page).length > 0
  await start()
  expect([isThere(UserPage), isThere(GameCenterPage)]).toEqual([false, false])
  await press('UserPage')
  await press('home')
  expect([isThere(UserPage), isThere(GameCenterPage)]).toEqual([true, false])
  while (waiting.length > 0) {
    act(() => waiting.shift()?.())
    await pass(0)
  }
  expect(isThere(GameCenterPage)).toBe(true)
})

test('each tab has its own red dot', async () => {
  await start()
  await dispatch(actions.setBindNum(1))
  expect(dots()).toEqual([])
  await dispatch(actions.setHomePageDot(true), actions.setHasTaskReward1(true))
  expect(dots()).toEqual(['home', 'StarCenter'])
  await dispatch(actions.setHomePageDot(false), actions.setHasTaskReward1(false))
  await dispatch(actions.setPindoRedDot(true), actions.setHasTaskReward(true))
  expect(dots()).toEqual(['gameCenter', 'StarCenter'])
  await dispatch(actions.setPindoRedDot(false), actions.setHasTaskReward(false))

  await dispatch(actions.setBindNum(0))
  expect(dots()).toEqual(['UserPage'])
  await storage.save({ key: 'checkedBind', data: 1, expires: null })
  await dispatch(actions.setBindNum(1))
  await dispatch(actions.setBindNum(0))
  expect(dots()).toEqual([])
})

test('a tab press is tracked, also on the active tab', async () => {
  await start()
  phone.events.length = 0
  await press('StarCenter')
  await press('StarCenter')
  const click = { btn_name: 'APP功能栏_赚奖品', target_page: '星光中心页' }
  expect(phone.events).toMatchObject([
    ['sensorsTrack', 'app_tab_CLICK', click],
    ['sensorsTrack', 'starshop_ENTER', { source: 'APP功能栏_首页' }],
    ['track', '首页_tab按钮点击', { 按钮名称: '星光中心', 来源: '首页' }, true],
    ['sensorsTrack', 'app_tab_CLICK', click],
    ['track', '首页_tab按钮点击', { 按钮名称: '星光中心', 来源: '星光中心' }, true],
  ])
  expect(store.getState().index.memberShipGoWhere).toBe('星光中心')
})

test('any screen can switch the tab through its route params', async () => {
  await start(['index', 'taskCenter'])
  act(() => entryNavigateFn('opengame-question', { setParams }, {}))
  await pass(0)
  expect(navigationRef.getCurrentRoute()?.name).toBe('index')
  expect(pager().activeKey).toBe('gameCenter')

  // Another tab's key, then a name that is no tab.
  act(() => setParams({ tabPage: 'StarCenter' }))
  expect(pager().activeKey).toBe('StarCenter')
  act(() => setParams({ tabPage: 'toString', desc: 'question' }))
  expect(pager().activeKey).toBe('StarCenter')
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ tabPage: undefined, desc: undefined })
})

test('the game tab receives the requested game, and whether it was opened from the tab bar', async () => {
  await start()
  const game = () => app.root.findByType(GameCenterPage).props
  await press('gameCenter')
  expect(game()).toMatchObject({ desc: '', fromWhere: 'tab按钮_数学游戏' })
  await press('home')
  act(() => setParams({ tabPage: 'gameCenter', desc: 'question' }))
  expect(game()).toMatchObject({ desc: 'question', fromWhere: '' })
  await press('gameCenter')
  expect(game().desc).toBe('')
})

test('notices are counted when the user comes back to the home tab, and on a press on it', async () => {
  mockAnswers['inform_center/all'] = unread(2)
  await start()
  expect(noticeNum()).toBe(2)
  mockAnswers['inform_center/all'] = unread(3)
  await press('UserPage')
  await dispatch(actions.setAppState('background'), actions.setAppState('active'))
  expect(noticeNum()).toBe(2)
  await press('home')
  expect(noticeNum()).toBe(3)

  delete mockAnswers['inform_center/all']
  await dispatch(actions.setAppState('background'))
  expect(noticeNum()).toBe(3)
  await press('home')
  expect(noticeNum()).toBe(0)
})

test('the second press on the back key within three seconds closes the app', async () => {
  await start()
  phone.back()
  expect(document.body.textContent).toBe('再按一次退出！')
  await pass(3000)
  phone.back()
  expect(phone.hasExited).toBe(false)
  phone.back()
  expect(phone.hasExited).toBe(true)
})

test('a hidden bar takes no presses', async () => {
  await start()
  act(hideAppTab)
  await press('UserPage')
  expect(pager().activeKey).toBe('home')
  act(showAppTab)
  await press('UserPage')
  expect(pager().activeKey).toBe('UserPage')
})

test('the address of the game follows the book', async () => {
  const controls = (...addresses: string[]) => ({
    data: { controls: addresses.map((value) => ({ name: 'raceurl', value })) },
  })
  const { userInfo } = store.getState().user
  mockAnswers['ai/abtest/control'] = controls('https://a.example', 'https://b.example')
  await start()
  expect(store.getState().user.gameBaseUrl).toBe('')
  await dispatch(actions.setUserInfo({ ...userInfo, user_id: '1' }))
  expect(store.getState().user.gameBaseUrl).toBe('https://b.example')
  mockAnswers['ai/abtest/control'] = controls()
  await dispatch(actions.setUserInfo({ ...userInfo, user_id: '1', term: 5 }))
  expect(store.getState().user.gameBaseUrl).toBe('https://b.example')
})
