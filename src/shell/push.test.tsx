import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import { navigationRef, type RouteName } from '@/core/navigation'
import { setAppState, setNoticeNum, store } from '@/core/store'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import type { PushPayload } from '@/platform/push'
import { openScreens, topScreen } from '@/testing/openScreens'
import { usePushes } from './push'

let app: ReactTestRenderer
let tab: unknown

/** Switches tabs as the root tab page does. */
function Index() {
  const navigation = useNavigation()
  useEffect(
    () =>
      navigation.addListener('state', () => {
        const { tabPage } = (navigationRef.getCurrentRoute()?.params ?? {}) as { tabPage?: string }
        tab = tabPage ?? tab
      }),
    [navigation],
  )
  usePushes()
  return null
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

async function start(screens: RouteName[] = ['index']) {
  app = openScreens(screens, { index: Index })
  await pass(0)
}

async function close() {
  act(() => app.unmount())
  await pass(500)
}

async function tap(payload: PushPayload) {
  act(() => phone.push(payload))
  await pass(0)
}

async function setActive(isActive: boolean) {
  act(() => {
    store.dispatch(setAppState(isActive ? 'active' : 'background'))
  })
  await pass(0)
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(window, 'open').mockReturnValue(null)
  phone.reset()
  tab = 'home'
  store.dispatch(setAppState('active'))
  store.dispatch(setNoticeNum(2))
})
afterEach(async () => {
  await close()
  jest.restoreAllMocks()
})

const fromPush = { 来源: '推送', source: '推送' }
const nowhere = ['index', {}]

test.each([
  ['taskCenter', ['taskCenter', fromPush]],
  ['TASKCENTER', ['taskCenter', fromPush]],
  ['membership', ['payCenter', { 来源: '推送', source: '根目录页' }]],
  ['https://tavrin.example/a', ['webContentForNotice', { url: 'https://tavrin.example/a', source: '根目录页' }]],
  ['http://tavrin.example/b', ['webContentForNotice', { url: 'http://tavrin.example/b', source: '根目录页' }]],
  ['javascript:open("http://tavrin.example")', nowhere],
  ['Tab-taskCenter', nowhere],
  ['', nowhere],
  [undefined, nowhere],
])('a push that names %j, tapped or pending, opens %j', async (page, screen) => {
  await start()
  await tap({ page })
  expect(topScreen()).toEqual(screen)

  await close()
  phone.push({ page })
  await start()
  expect(topScreen()).toEqual(screen)
})

test.each(['UserPage', 'userpage', 'USERPAGE'])('%s turns to the user tab, whatever screen is on top', async (page) => {
  await start(['index', 'taskCenter', 'starRule'])
  await tap({ page })
  expect(tab).toBe('UserPage')
  expect(navigationRef.getState()?.routes).toHaveLength(1)
})

test('the app checks for a pending push whenever it returns to the foreground', async () => {
  await start()
  phone.modules.Push = { takePending: async () => ({ page: 'taskCenter' }) }
  await setActive(false)
  expect(topScreen()).toEqual(nowhere)
  await setActive(true)
  expect(topScreen()).toEqual(['taskCenter', fromPush])

  phone.modules.Push = { takePending: () => Promise.reject(new Error('no service')) }
  await setActive(false)
  await setActive(true)
  expect(topScreen()).toEqual(['taskCenter', fromPush])
})

test.each([
  ['android', { label: '推送', onTap: [], count: 6 }],
  ['ios', { label: 'ios推送', onTap: ['https://tavrin.example/online'], count: 5 }],
] as const)('on %s taps are labelled, opened and counted as %j', async (os, { label, onTap, count }) => {
  jest.replaceProperty(system, 'os', os)
  const addresses = (scheme: string) => ({
    openURLOnline: `${scheme}://tavrin.example/online`,
    openURLOffline: `${scheme}://tavrin.example/offline`,
  })
  phone.push(addresses('https'))
  await start()
  expect(phone.opened.splice(0)).toEqual(['https://tavrin.example/offline'])

  for (let i = 0; i < 3; i++) phone.pushArrives()
  await tap({ page: 'taskCenter', ...addresses('https') })
  expect(topScreen()).toEqual(['taskCenter', { 来源: label, source: '推送' }])
  expect(phone.opened.splice(0)).toEqual(onTap)
  expect(store.getState().user.noticeNum).toBe(count)

  await tap(addresses('http'))
  expect(phone.opened).toEqual([])
})
