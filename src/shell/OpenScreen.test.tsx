import { Image } from 'expo-image'
import { Pressable, Text } from 'react-native'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import {
  type JumpTarget,
  setCheckedVersion,
  setOpenInfo,
  setOpenPaged,
  setUpdateInstallVersion,
  store,
  useAppSelector,
} from '@/core/store'
import { phone } from '@/platform/phone'
import { openScreens, topScreen } from '@/testing/openScreens'
import { OpenScreenOverlay } from './OpenScreen'

/** Renders the banner as the root tab page does. */
function Index() {
  const openInfo = useAppSelector(({ user }) => user.openInfo)
  return openInfo.isActive && <OpenScreenOverlay openInfo={openInfo} />
}

let app: ReactTestRenderer
const texts = () => app.root.findAllByType(Text).map(({ props }) => props.children)
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/** Advances one second at a time, because each tick schedules the next. */
async function seconds(count: number) {
  for (let second = 0; second < count; second++) await pass(1000)
}
const isDone = () => store.getState().user.openPaged

function show(target: JumpTarget, hasPicture = true) {
  act(() => {
    store.dispatch(setOpenPaged(false))
    store.dispatch(setOpenInfo({ ...target, image_url: '/app/openScreen.png', isActive: true }))
  })
  app = openScreens(['index'], { index: Index })
  if (hasPicture) act(() => app.root.findByType(Image).props.onLoad())
}

/** Taps the picture (0) or the skip button (1), if it is still there. */
async function tap(index: number) {
  const { onPress, disabled } = app.root.findAllByType(Pressable)[index]?.props ?? {}
  if (!disabled) act(() => onPress?.())
  await pass(0)
}

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
})
afterEach(() => pass(500))

test('it counts five seconds down and goes', async () => {
  show({ page_url: 'taskCenter' })
  const seen = []
  for (let second = 0; second < 5; second++) {
    seen.push(...texts())
    expect(isDone()).toBe(false)
    await seconds(1)
  }
  expect(seen).toEqual([5, 4, 3, 2, 1].map((count) => `跳过\u00a0${count}`))
  expect([texts(), isDone(), topScreen()]).toEqual([[], true, ['index', {}]])
})

test('its five seconds begin once the offer of a store update is answered', async () => {
  act(() => void store.dispatch(setUpdateInstallVersion('9.0')))
  show({ page_url: 'taskCenter' })
  await seconds(9)
  expect(isDone()).toBe(false)
  act(() => void store.dispatch(setCheckedVersion(true)))
  await seconds(5)
  expect(isDone()).toBe(true)
})

test('without its picture it is neither seen nor reported, and makes way after five seconds', async () => {
  const isSeen = () => app.root.findAllByProps({ accessibilityViewIsModal: true }).length > 0
  const reports = () => phone.events.filter(([, name]) => name === '触发_活动开屏页').length
  show({ page_url: 'taskCenter' }, false)
  await seconds(3)
  expect([isSeen(), reports()]).toEqual([false, 0])
  await seconds(2)
  expect(isDone()).toBe(true)

  show({ page_url: 'taskCenter' }, false)
  await seconds(3)
  act(() => app.root.findByType(Image).props.onLoad())
  expect([isSeen(), reports(), texts()]).toEqual([true, 1, ['跳过\u00a05']])
})

test('the skip button ends it at once', async () => {
  show({ page_url: 'taskCenter' })
  await seconds(1)
  await tap(1)
  await seconds(5)
  expect([texts(), isDone(), topScreen()]).toEqual([[], true, ['index', {}]])
})

const source = '根目录页'

test.each<[JumpTarget, unknown[]]>([
  [
    { h5_url: 'https://a/b', applet_url: 'pages/a', page_url: 'taskCenter' },
    ['courseAdvView', { 来源: '开屏页', webUrl: 'https://a/b', source }],
  ],
  [
    { page_url: 'taskCenter', param: '{"来源":"活动","source":"开屏"}' },
    ['taskCenter', { 来源: '活动', source: '开屏' }],
  ],
  [{ page_url: 'taskCenter', param: '["来源"]' }, ['taskCenter', { source }]],
  [{ page_url: 'taskCenter', param: '"来源"' }, ['taskCenter', { source }]],
  [{ page_url: 'taskCenter', param: 'null' }, ['taskCenter', { source }]],
  [{ page_url: 'taskCenter', param: '{来源' }, ['taskCenter', { source }]],
  [{ page_url: 'taskCenter', param: '' }, ['taskCenter', { source }]],
])('a tap on %j opens %j', async (target, screen) => {
  show(target)
  await tap(0)
  expect([texts(), isDone(), topScreen()]).toEqual([[], true, screen])
})

test.each([true, false])('a mini program is opened once, with WeChat installed: %j', async (isInstalled) => {
  phone.weChat.isInstalled = isInstalled
  show({ applet_url: 'pages/gift', page_url: 'taskCenter' })
  await tap(0)
  await tap(0)
  expect([texts(), isDone(), topScreen()]).toEqual([[], true, ['index', {}]])
  expect(phone.weChat.calls).toHaveLength(isInstalled ? 1 : 0)
})

test('a banner without a link stays until the countdown ends', async () => {
  show({ title: '你好' })
  await seconds(2)
  await tap(0)
  expect([texts(), isDone()]).toEqual([['跳过\u00a03'], false])
  await seconds(3)
  expect(isDone()).toBe(true)
})
