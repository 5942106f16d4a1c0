/*
 * Runs the web content screen in an opened navigation stack with fake timers and plays the web
 * view's part: the tests call the props handed to WebView to report progress, loads and messages.
 * `openPractice` opens the page over a chosen route, and its `post` sends a message and lets the
 * resulting promises settle. The checks then look at what came of it: the stack, the page's
 * address, the back arrow, the cover or failure text, and the tracked events.
 */
import { act } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { homeApi } from '@/core/api'
import * as refreshers from '@/core/learning/lists'
import { navigate, navigationRef, type RouteName, type WebContentParams } from '@/core/navigation'
import { accountLoggedIn } from '@/core/session/secrets'
import { setUserInfo, store, type UserInfo } from '@/core/store'
import { phone } from '@/platform/phone'
import { WebView } from '@/platform/webView'
import { openScreens } from '@/testing/openScreens'
import WebContentPage from '.'

const KEY = 'abcdefghijklmnop'
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/** Opens a practice over the given route and returns helpers that act as its page. */
function openPractice(beneath: RouteName, params: WebContentParams = { zsd: '凑十法', practisetype: 0 }) {
  const app = openScreens(['index', beneath], { webContent: WebContentPage })
  act(() => navigate('webContent', params))
  // Looked up anew on each call, because a render can replace the handlers and the address.
  const view = () => app.root.findByType(WebView).props
  // `from` is the address that the message claims to come from; by default it is the page's own.
  const post = async (message: object, from: string = view().source.uri) => {
    act(() => view().onMessage(JSON.stringify(message), from))
    await pass(0)
  }
  return { app, view, post, address: () => new URL(view().source.uri).searchParams }
}

beforeEach(async () => {
  jest.useFakeTimers()
  accountLoggedIn('first', KEY)
})
afterEach(async () => {
  // Lets timers due within 500 ms run while the mocks are still in place.
  await pass(500)
  jest.restoreAllMocks()
})

test.each<[RouteName, string[]]>([
  ['extendExercise', ['units']],
  ['mockTest', ['tests']],
  ['starRule', []],
])('going back to %s reloads %j', async (beneath, lists) => {
  const loaded: string[] = []
  // `push` returns the new length, so the mocked refresher resolves to true.
  const note = (list: string) => async () => loaded.push(list) > 0
  jest.spyOn(refreshers, 'updateUnitList').mockImplementation(note('units'))
  jest.spyOn(refreshers, 'updateMockTest').mockImplementation(note('tests'))
  const { post } = openPractice(beneath)
  await post({ type: 'back' })
  expect([navigationRef.getCurrentRoute()?.name, loaded]).toEqual([beneath, lists])
})

test('of two quick taps in a page the second opens nothing', async () => {
  const { post } = openPractice('mockTest')
  const tap = { type: 'navigate', route: 'userProto', params: { type: 4 } }
  await post(tap)
  await post(tap)
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'index',
    'mockTest',
    'webContent',
    'userProto',
  ])
})

/**
 * `at` makes two calls to the same route differ in their params; the double tap with 1 and 2 must
 * still open one screen.
 */
const goTo = (route: RouteName, at = 0) => ({ type: 'navigate', route, params: { at } })

test.each([
  {
    opens: 'both screens',
    calls: [goTo('starRule'), goTo('userProto')],
    over: ['webContent', 'starRule', 'userProto'],
  },
  { opens: 'a screen in its place', calls: [{ type: 'back' }, goTo('starRule')], over: ['starRule'] },
  {
    opens: 'one screen for a double tap',
    calls: [goTo('starRule', 1), goTo('starRule', 2)],
    over: ['webContent', 'starRule'],
  },
  { opens: 'the list, after two taps on its arrow', calls: [{ type: 'back' }, { type: 'back' }], over: [] },
])('a page whose calls arrive together opens $opens', async ({ calls, over }) => {
  const { view } = openPractice('mockTest')
  // The handler is taken once and called within one `act`, so the later calls arrive before the
  // screen has rendered the effect of the first.
  const { onMessage, source } = view()
  act(() => {
    for (const call of calls) onMessage(JSON.stringify(call), source.uri)
  })
  await pass(0)
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['index', 'mockTest', ...over])
})

test.each([
  { from: 'http://localhost:8100/', loginOut: undefined, isKept: true },
  { from: 'http://localhost:8100/', loginOut: true, isKept: false },
  { from: 'https://foreign.example/', loginOut: true, isKept: true },
])('a reset from $from with loginOut $loginOut keeps the root mounted: $isKept', async ({ from, loginOut, isKept }) => {
  const { post } = openPractice('mockTest')
  // Route keys tell a kept root from a new one of the same name. The result has one entry in all
  // three cases, so the screens above go even when the foreign address asks; what it can't do is
  // replace the root through loginOut.
  const keys = () => navigationRef.getRootState()?.routes.map(({ key }) => key) ?? []
  const [root] = keys()
  await post({ type: 'reset', index: 0, routes: [{ name: 'index', params: { loginOut } }] }, from)
  expect(keys().map((key) => key === root)).toEqual([isKept])
})

// A lone unitList gets the index beneath it, while login stands alone. The last route asked for
// ends on top, although the message gives index 0.
test.each([
  { asked: ['unitList'], stack: ['index', 'unitList'] },
  { asked: ['index', 'unitList'], stack: ['index', 'unitList'] },
  { asked: ['login'], stack: ['login'] },
])('a reset to $asked leaves the stack $stack', async ({ asked, stack }) => {
  const { post } = openPractice('mockTest')
  await post({ type: 'reset', index: 0, routes: asked.map((name) => ({ name })) })
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(stack)
  expect(navigationRef.getCurrentRoute()?.name).toBe(stack.at(-1))
})

// Only a page on the app's own host may take over the way back. The foreign one says the same and
// the app keeps its arrow.
test.each([
  ['https://foreign.example/', 1],
  ['http://localhost:8100/offer', 0],
])('once %s says that it has loaded, the app shows %i arrows of its own', async (activityUrl, count) => {
  const app = openScreens(['index'], { webContent: WebContentPage })
  act(() => navigate('webContent', { type: 'activity', activityUrl }))
  const arrows = () => app.root.findAllByType(BackArrow)
  expect(arrows()).toHaveLength(1)
  act(() => app.root.findByType(WebView).props.onMessage('{"type":"loaded"}', activityUrl))
  expect(arrows()).toHaveLength(count)
})

test('a page keeps "back" when it changes its own address, and loses it to the next document', () => {
  const own = 'http://localhost:8100/offer'
  const app = openScreens(['index'], { webContent: WebContentPage })
  act(() => navigate('webContent', { type: 'activity', activityUrl: own }))
  const view = () => app.root.findByType(WebView).props
  // The steps run on one screen and build on each other; the number is the count of the app's own
  // arrows after the step.
  const steps: [act: () => void, arrows: number][] = [
    [() => view().onMessage('{"type":"loaded"}', own), 0],
    [() => view().onStart(`${own}#2`), 0],
    [() => view().onDocument(), 1],
    [() => view().onMessage('{"type":"loaded"}', own), 0],
    // A foreign document that hides that it is a new one.
    [() => view().onStart('https://foreign.example/'), 1],
    [() => view().onStart('about:blank'), 1],
  ]
  const seen = steps.map(([step]) => {
    act(step)
    return app.root.findAllByType(BackArrow).length
  })
  expect(seen).toEqual(steps.map(([, arrows]) => arrows))
})

const failed = '网络开小差了'
const covered = '正在选题中'
/** Android's tenth: a bit more than 0.1. */
const ASKED = Math.fround(0.1)
// In the steps a number is load progress, '40 s' lets time pass, 'load' ends a load, and other
// words are messages from the page. The 15 seconds come on top: after [0.2, '40 s', 0.3, '40 s']
// the last headway is 55 seconds old and the cover stays, but after [0.2, '40 s', 1, '5 s'] a full
// minute has passed since 0.2, as reaching 1 doesn't count as headway.
test.each<[string, (number | string)[], string]>([
  ['is silent', [ASKED], failed],
  ['loads without its scripts', ['load'], failed],
  ['still loads its scripts', [ASKED, 0.2, 1], covered],
  ['still loads them a minute later', [0.2, '40 s', 0.3, '40 s'], covered],
  ['has got no further for a minute', [0.2, '40 s', 1, '5 s'], failed],
  ['has lost its scripts after 40 seconds', [0.2, '40 s', 'load'], failed],
  ['needs 5 seconds for its scripts, and 14 for its questions', [0.2, '5 s', 'load', '14 s', 'loaded'], ''],
  ['runs, but never reports its questions', ['load', 'track'], ''],
  ['runs, but never ends to load', [0.2, 'track'], ''],
  ['is there', ['load', 'loaded'], ''],
])('15 seconds after a practice that %s (%j), it shows "%s"', async (_, steps, text) => {
  const { view, post, app } = openPractice('index')
  const covers = () => app.root.findAllByProps({ 'aria-label': '加载中' }).length
  expect(covers()).toBeGreaterThan(0)
  for (const step of steps) {
    if (typeof step === 'number') act(() => view().onProgress(step))
    else if (step.endsWith(' s')) await pass(1000 * Number.parseInt(step, 10))
    else if (step === 'load') {
      act(() => {
        view().onLoad()
        view().onEnd()
      })
    } else await post({ type: step, label: 'x' })
  }
  await pass(15_000)
  expect(covers() > 0).toBe(text === covered)
  expect(app.root.findAllByProps({ text: failed }).length > 0).toBe(text === failed)
  // The rest applies to failed pages: the first button tries again, which brings the cover back,
  // and a retry that stays silent loses it after another 15 seconds.
  if (text !== failed) return
  await act(async () => app.root.findAllByType(PillButton)[0]?.props.onPress())
  expect(covers()).toBeGreaterThan(0)
  await pass(15_000)
  expect(covers()).toBe(0)
})

test.each<WebContentParams>([
  { questionId: 7, answer: '12' },
  { type: 'wrongNote', questionId: 7 },
])('the question of %j shows once its page has loaded', async (params) => {
  const { view, app } = openPractice('index', params)
  await pass(0)
  const covers = () => app.root.findAllByProps({ 'aria-label': '加载中' }).length
  expect(covers()).toBeGreaterThan(0)
  // No "loaded" message is posted. These pages stand under the app's title bar, so the load alone
  // has to lift the cover.
  act(() => view().onLoad())
  expect(covers()).toBe(0)
})

test('a page reloads with a new token at most twice, until it resets the counter', async () => {
  const asked = jest.spyOn(homeApi, 'getBasicInfo').mockResolvedValue({} as UserInfo)
  const { post, address } = openPractice('index')
  const seen = [address().get('rand')]
  // Traced: rand goes from 0 to 1 and 2, the third request is refused, `opr` true sets it back to
  // 0, and the last request gives 1. The user info is fetched as often as rand rises, three times.
  for (const opr of [undefined, undefined, undefined, true, undefined]) {
    await post({ type: 'refreshToken', opr })
    seen.push(address().get('rand'))
  }
  expect(seen).toEqual(['0', '1', '2', '2', '0', '1'])
  expect(asked).toHaveBeenCalledTimes(3)
})

test('neither a new token nor a change on another device reloads a page that shows', async () => {
  const { post, address } = openPractice('index')
  await post({ type: 'loaded' })
  // The new token is stored before the dispatch causes a render, so an address built again at that
  // point would carry 'second'.
  accountLoggedIn('second', KEY)
  act(() => {
    store.dispatch(setUserInfo({ ...store.getState().user.userInfo, phone_num: '13900000001' }))
  })
  expect(address().get('token')).toBe('first')
})

test('a broken address offers only the way back', () => {
  const app = openScreens(['index'], { webContent: WebContentPage })
  // The colon after http is missing, so this can't be parsed as an absolute URL. Trying again
  // would not help, hence the single button.
  act(() => navigate('webContent', { type: 'activity', activityUrl: 'http//tavrin.example/offer' }))
  expect(app.root.findAllByType(PillButton).map(({ props }) => props.text)).toEqual(['返回'])
})

test('load time is tracked for successful loads only', async () => {
  const { view } = openPractice('index')
  const times = () => phone.events.filter(([, name]) => name === '进入_答题功能区加载时长').map(([, , given]) => given)
  const load = async (ms: number, hasFailed: boolean) => {
    act(() => view().onStart('http://localhost:8100/'))
    await pass(ms)
    act(() => {
      const { onError, onLoad, onEnd } = view()
      if (hasFailed) onError({ code: -2 })
      else onLoad()
      onEnd()
    })
  }
  // 250 ms is rounded down to 200 and tracked; the 90 ms of the next load become 0 and are not.
  await load(250, false)
  await load(90, false)
  await pass(1000)
  // An end without a start counts as 0 ms, however long ago the last load was.
  act(() => view().onEnd())
  expect(times()).toEqual([{ 加载时长: 200, 来源: '课后检测' }])
  await load(300, true)
  expect(times()).toHaveLength(1)
})
