/*
 * Opens the header bar as a screen of a navigator, presses its first or last button, and checks
 * the recorded analytics events, the callbacks and the screen on top. The tests share the store,
 * the storage and the phone's event list, so login, skipping and `hasOperated` are set back before
 * each one.
 */
import { act, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer'
import type { RouteName } from '@/core/navigation'
import { storage } from '@/core/storage'
import { setLogin, setShowSkip, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { openScreens, topScreen } from '@/testing/openScreens'
import { HeaderBar } from './HeaderBar'

let app: ReactTestRenderer
type Props = Parameters<typeof HeaderBar>[0]

/**
 * Only host elements have a string as type; without that check a button's wrapping components with
 * the same role would count as well.
 */
const buttons = () => app.root.findAll(({ props, type }) => typeof type === 'string' && props.role === 'button')
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

async function open(route: RouteName, props: Props) {
  const Page = () => <HeaderBar {...props} />
  app = openScreens(['index', route], { [route]: Page })
  await pass(0)
}

/**
 * The host element need not carry `onPress`, so this climbs to the nearest ancestor that does. A
 * missing node comes back as it is, and the press then fails.
 */
const pressableOf = (node?: ReactTestInstance | null): ReactTestInstance =>
  !node || node.props.onPress ? (node as ReactTestInstance) : pressableOf(node.parent)

/** Presses the first or the last button of the bar. */
async function press(place: 0 | -1) {
  await act(async () => pressableOf(buttons().at(place)).props.onPress())
  await pass(500)
}

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  act(() => {
    store.dispatch(setLogin())
    store.dispatch(setShowSkip(true))
  })
  await storage.remove({ key: 'hasOperated' })
})

test('pressing the stars opens the star tab, but only calls starHandle while the guide shows', async () => {
  const starHandle = jest.fn()
  const events = [
    ['track', '点击_首页_星光中心入口', { 来源: '课后检测', 登录状态: '已登录' }],
    ['onEventWithAttributes', '15000', '点击星光中心悬浮入口', { page: '课后检测' }],
  ]
  await open('unitListNew', { showStar: true, from: '课后检测', starHandle, guideShow: true })
  await press(-1)
  expect(phone.events).toEqual(events)
  expect(starHandle).toHaveBeenCalledTimes(1)
  // The guide holds the user on the page, though both events were sent.
  expect(topScreen()).toEqual(['unitListNew', {}])

  await open('unitListNew', { showStar: true, from: '课后检测', starHandle })
  await press(-1)
  expect(phone.events).toEqual([...events, ...events])
  expect(topScreen()).toEqual(['index', expect.objectContaining({ 来源: '头部星光值' })])
})

test('the login has no back button when it cannot be skipped', async () => {
  await open('login', {})
  expect(buttons()).toHaveLength(1)
  // The mounted bar follows the store, without being opened again.
  act(() => {
    store.dispatch(setShowSkip(false))
  })
  expect(buttons()).toHaveLength(0)
  // Skipping is still off here, but that hides the button on the route `login` alone.
  await open('phonebind', {})
  expect(buttons()).toHaveLength(1)
})

test.each([
  ['登录', false, 1],
  ['登录', true, 0],
  ['设置', false, 0],
])('back from "%s", with "hasOperated" stored %s, counts as skipping %d times', async (from, isThere, times) => {
  // Stored before the screen opens, because the bar reads the key once, on mount.
  if (isThere) await storage.save({ key: 'hasOperated', data: true, expires: null })
  const handleBack = jest.fn()
  await open('login', { from, handleBack })
  await press(0)
  // Only the first row, from "登录" with nothing stored, expects the event; `handleBack` runs in all
  // three.
  expect(phone.events).toEqual(Array(times).fill(['track', '点击_验证码登录页_跳过']))
  expect(handleBack).toHaveBeenCalledTimes(1)
})

test('two quick taps on "back" lead one screen back', async () => {
  const Page = () => <HeaderBar />
  app = openScreens(['index', 'accountbind', 'phonebind'], { phonebind: Page })
  await pass(0)
  // Both calls use the same handler before a render can come between. A second step back would end
  // on `index`.
  await act(async () => {
    const { onPress } = pressableOf(buttons()[0]).props
    onPress()
    onPress()
  })
  await pass(500)
  expect(topScreen()).toEqual(['accountbind', {}])
})
