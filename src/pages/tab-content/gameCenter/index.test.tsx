/*
 * Runs the game page against a simulated web view, HTTP layer and phone, and checks what it does
 * with the game's messages. A test mounts the page with start, speaks as the game with say, and
 * then looks at the posted replies, the store, the open screens or the phone. Time is faked, so
 * effects of timers appear only after pass has moved the clock. The store, the recorded game state
 * and the tab bar spy are shared by the tests; beforeEach resets the recordings and the store
 * fields it dispatches, but no others.
 */
import axios, { type AxiosRequestConfig } from 'axios'
import { type ComponentProps, useEffect, useImperativeHandle, useState } from 'react'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { back, navigate, TabOpen } from '@/core/navigation'
import { changeWaH, hideAppTab, showAppTab } from '@/core/ports/appTab'
import { ClientError } from '@/core/session/failures'
import * as actions from '@/core/store'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import type { WebViewProps } from '@/platform/webView'
import { openScreens, topScreen } from '@/testing/openScreens'
import GameCenterPage from '.'
import { LoadingScreen } from './LoadingScreen'

const OWN = 'http://localhost:8100/game'
/**
 * Only the host differs from the game's own address, so a check that looked at the port or the
 * path alone would let these tests fail.
 */
const FOREIGN = 'http://127.0.0.1:8100/game'

const { store } = actions
/**
 * Jest lifts jest.mock calls above the imports and lets their factories use outer variables only
 * if the name starts with mock. The factory reads this one inside functions, after it has been
 * initialised.
 */
const mockAnswer = jest.fn()
jest.mock('@/core/api/http', () => ({
  ...jest.requireActual('@/core/api/http'),
  apiClient: { request: async ({ url, data }: AxiosRequestConfig) => ({ data: await mockAnswer(url, data) }) },
  // These two resolve to the bare answer, while the client's request above wraps it in a data
  // field as axios does.
  get: (path: string, params: object) => mockAnswer(path, params),
  post: (path: string, data: object) => mockAnswer(path, data),
}))

/** The mock web view's state: props, received messages, and mount and reload counts. */
const game = { props: undefined as WebViewProps | undefined, heard: [] as object[], views: 0, reloads: 0 }

function mockWebView(props: WebViewProps) {
  game.props = props
  // The empty dependency list makes this count mounts and not renders, which tells a replaced web
  // view from one that was reloaded in place.
  useEffect(() => {
    game.views++
  }, [])
  useImperativeHandle(props.ref, () => ({
    reload: () => game.reloads++,
    run: () => {},
    runScoped: () => {},
    // Parsing here means that a reply which is not valid JSON throws at once.
    post: (text: string) => game.heard.push(JSON.parse(text)),
  }))
  return null
}
jest.mock('@/platform/webView', () => ({ WebView: (props: WebViewProps) => mockWebView(props) }))

type Props = ComponentProps<typeof GameCenterPage>

let app: ReactTestRenderer
/**
 * Reassigned at each render of the holder, so it merges the new props into the latest ones and
 * leaves the others as they were.
 */
let give: (props: Props) => void

/**
 * Even with 0 ms this runs the timers that are due and lets pending promises settle, inside act so
 * that the resulting renders are finished.
 */
const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * The actions share one act, so the page does not have to settle between them.
 */
const dispatch = (...all: Parameters<typeof store.dispatch>[0][]) => {
  act(() => {
    for (const action of all) store.dispatch(action)
  })
  return pass()
}

/** The game as a tab, or without props as a screen of its own. */
async function start(first: Props = {}) {
  // Any active page but home counts as an open tab, and so does none at all.
  const Holder = () => {
    const [props, setProps] = useState(first)
    give = (next) => act(() => setProps({ ...props, ...next }))
    return (
      <TabOpen value={{ isOpen: () => props.activePageKey !== 'home', onReturn: () => () => {} }}>
        <GameCenterPage {...props} />
      </TabOpen>
    )
  }
  app = openScreens(['index'], { index: Holder })
  await pass()
  // Stands in for the web view's report of the page it has begun to load. Without a game URL no
  // web view exists and nothing is called.
  game.props?.onStart?.(OWN)
  // Drops the tab bar calls made while mounting, so that tests see only the later ones.
  shown.mockClear()
}

async function say(message: object, from = OWN) {
  // Emptied before each message, so heard then holds the replies to this message and whatever
  // follows it. Changes made through give or dispatch add to the list without clearing it.
  game.heard = []
  await act(async () => game.props?.onMessage?.(JSON.stringify(message), from))
  await pass()
}
const isLoading = () => app.root.findAllByType(LoadingScreen).length > 0
const dialogs = () => app.root.findAllByProps({ role: 'dialog' }).length > 0
const audio = (data: string) => ({ url: 'audio', data })

const shown = jest.fn()
/**
 * Each registration returns a function that releases it, which afterAll calls.
 */
const bar = [hideAppTab.is(() => shown('hidden')), showAppTab.is(() => shown('shown')), changeWaH.is(shown)]

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  shown.mockClear()
  mockAnswer.mockReset().mockResolvedValue({})
  // Changes the object in place, because the simulated web view holds on to this very one.
  Object.assign(game, { props: undefined, heard: [], views: 0, reloads: 0 })
  // The quote in the nickname tests the escaping in the start script. The id and the publisher
  // reappear in the question addresses.
  const user = { ...store.getState().user.userInfo, user_id: '7', user_nickname: '小"狐', publisher: 2, term: 3 }
  await dispatch(
    actions.setLogin(),
    actions.setUserInfo(user),
    actions.setGameBaseUrl(OWN),
    actions.setAppState('active'),
    actions.setFirstOpenPindo(''),
  )
})
afterEach(async () => {
  act(() => app.unmount())
  // Lets timers that were left behind run out before the next test begins.
  await pass(1000)
})
afterAll(() => {
  for (const free of bar) free()
})

test('without a game URL nothing loads, and opening the tab requests the URL', async () => {
  await dispatch(actions.setGameBaseUrl(''))
  await start({ activePageKey: 'home' })
  // A hidden tab without a URL neither mounts the web view nor asks for the address.
  expect(game.props).toBeUndefined()
  expect(mockAnswer).not.toHaveBeenCalledWith('ai/abtest/control', expect.anything())

  give({ activePageKey: 'gameCenter' })
  await pass()
  // The default answer is an empty object without a URL, so the page shows a dialog. The next
  // answer supplies one, and a press on reload closes the dialog.
  expect(dialogs()).toBe(true)

  const controls = [{ name: 'raceurl', value: OWN }]
  mockAnswer.mockResolvedValue({ data: { controls } })
  const [reload] = app.root.findAll(({ props }) => props.text === '重新加载')
  act(() => reload?.props.onPress())
  await pass()
  expect(dialogs()).toBe(false)
  expect(game.props?.source.uri).toBe(`${OWN}?env=prod`)

  // The address follows the login state: logging out adds the preLoad parameter.
  await dispatch(actions.setLogout())
  expect(game.props?.source.uri).toBe(`${OWN}?preLoad=0&env=prod`)
})

test.each([
  ['a tab that the child sees', 'gameCenter', 100, 'play'],
  ['a tab still loading', 'gameCenter', 99, 'pause'],
  ['a hidden tab', 'home', 100, 'pause'],
  ['a screen of its own', undefined, 100, 'pause'],
] as const)('%s: the game may %s at %i: %s', async (_, activePageKey, process, expected) => {
  await start({ activePageKey })
  await say({ cmd: 1, data: { process } })
  expect(game.heard.at(-1)).toEqual(audio(expected))
  // The loading screen may take a moment to leave. It is expected to stay wherever the game has to
  // pause, even at 100 percent in a hidden tab.
  await pass(200)
  expect(isLoading()).toBe(expected === 'pause')
})

test('the standalone screen has a back button, which the tab has not', async () => {
  const arrows = () => app.root.findAllByType(BackArrow)
  await start({ activePageKey: 'gameCenter' })
  expect(arrows()).toEqual([])

  // Here the page is mounted directly and without props, above another screen, so that the arrow
  // has somewhere to lead back to.
  app = openScreens(['index', 'gameCenter'], { gameCenter: GameCenterPage })
  await pass()
  act(() => arrows()[0]?.props.onPress())
  expect(topScreen()[0]).toBe('index')
})

test('the game is muted when the app is in the background or its tab is inactive', async () => {
  await start({ activePageKey: 'gameCenter' })
  await say({ cmd: 2 })
  expect([isLoading(), game.heard]).toEqual([false, [audio('play')]])
  await dispatch(actions.setAppState('background'))
  await dispatch(actions.setAppState('active'))
  give({ activePageKey: 'home' })
  // Entry 0 is the play from the end of loading. Entries 1 and 2 come from the background and the
  // return, and the last one from leaving the tab.
  expect(game.heard.slice(1, 3)).toEqual([audio('pause'), audio('play')])
  expect(game.heard.at(-1)).toEqual(audio('pause'))
})

// Each row has a name, a message, a function that looks at the result after the message, and the
// expected value. The route toString exists on every plain object by inheritance, so a bare
// property lookup would wrongly find a screen for it.
test.each([
  ['a number is a command, its text is none', { cmd: '2' }, () => isLoading(), true],
  [
    'a type goes before a number',
    { type: 'track', cmd: 2, label: 'x' },
    () => phone.events.at(-1)?.slice(0, 2),
    ['track', 'x'],
  ],
  ['it shakes the phone', { cmd: 10 }, () => phone.vibrations, [45]],
  ['it reads the clipboard', { type: 'getClipBoardStr' }, () => game.heard, [{ type: 'clipBoardStr', data: 'abc' }]],
  ['it writes the clipboard', { type: 'setClipBoardStr', str: 'x"' }, () => phone.clipboard, 'x"'],
  ['it has news', { type: 'changeAppRedDot', state: 1 }, () => store.getState().user.pindoRedDot, true],
  ['it has none', { type: 'changeAppRedDot', state: 0 }, () => store.getState().user.pindoRedDot, false],
  ['a task is done', { type: 'task', data: { url: 'taskCenter', status: 100 } }, () => topScreen()[0], 'index'],
  [
    'a task is open',
    { type: 'task', data: { url: 'taskCenter', status: 0 } },
    topScreen,
    ['taskCenter', { 来源: '任务中心', source: '根目录页' }],
  ],
  ['it opens a screen', { type: 'navigate', route: 'mockTest', params: { a: 1 } }, topScreen, ['mockTest', { a: 1 }]],
  ['it names no screen', { type: 'navigate', route: 'toString' }, () => topScreen()[0], 'index'],
  ['it can’t load', { cmd: 4 }, () => [dialogs(), game.props !== undefined], [true, true]],
  ['its engine is too old', { type: 'versionError' }, () => app.root.findAllByProps({ text: '重新加载' }).length, 0],
  ['nonsense', [null], () => game.heard, []],
])('%s', async (_, message, look, expected) => {
  phone.clipboard = 'abc'
  await start({ activePageKey: 'gameCenter' })
  await say(message)
  await pass(1)
  expect(look()).toEqual(expected)
})

test('the game is muted before navigating to the star tab', async () => {
  await start({ activePageKey: 'gameCenter' })
  await say({ cmd: 12, data: { route: 'StarCenter', from: 'x' } })
  expect(game.heard).toEqual([audio('pause')])
  expect(topScreen()).toEqual(['index', expect.objectContaining({ 来源: 'x' })])
})

/**
 * The config carries a token, as a real axios response would. The expected reply has only status
 * and data, so the token must not reach the game.
 */
const refused = { status: 400, data: { detail: { code: 7 } }, config: { headers: { token: 'secret' } } }

test.each([
  ['an answer', () => Promise.resolve({ stars: 3 }), '200', { stars: 3 }],
  ['a refusal', () => Promise.reject(refused), '500', { status: 400, data: { detail: { code: 7 } } }],
  ['no network', () => Promise.reject(new ClientError(-1, '网络不可用')), '500', { code: -1, message: '网络不可用' }],
])('the app relays the game’s API requests: %s', async (_, answer, code, data) => {
  const state = { type: 'post', url: 'race/result/a', params: { b: 1 }, key: 'k' }
  await start({ activePageKey: 'gameCenter' })
  phone.events.length = 0
  // Set after start, so that the requests of mounting still get the default answer.
  mockAnswer.mockImplementation(answer)
  await say({ type: 'sendRequest', state })
  expect(mockAnswer).toHaveBeenLastCalledWith('race/result/a', { b: 1 })
  // The reply repeats the whole request state, including its key, and adds data and code.
  expect(game.heard).toEqual([{ ...state, data, code }])
  // An event is an array, and the numeric keys pick positions in it: the name at 1 in the first
  // event, the details at 2 in the second.
  expect(phone.events).toMatchObject([{ 1: 'appPindo结算接口' }, { 2: { 返回数据: JSON.stringify(data) } }])

  // After the web view navigates to a foreign page, nothing is relayed to or from it.
  game.props?.onStart?.(FOREIGN)
  // The sender is still the game's own address, but a foreign page is now loaded, so the reply
  // must be withheld. The message after it comes from the foreign page and must not even cause a
  // request.
  await say({ type: 'sendRequest', state })
  expect(game.heard).toEqual([])
  mockAnswer.mockClear()
  await say({ type: 'sendRequest', state }, FOREIGN)
  expect([mockAnswer.mock.calls, game.heard]).toEqual([[], []])
})

test('questions are fetched from the question site for the current user', async () => {
  const get = jest.spyOn(axios, 'get').mockResolvedValueOnce({ data: { a: 1 }, status: 200, config: {} })
  await start({ activePageKey: 'gameCenter' })
  await say({ type: 'submit', data: { userId: 'another', answer: '1&2' } })
  // The id sent by the game is replaced by that of the current user, and the ampersand in 1&2 is
  // encoded as %26 so that it does not start a new parameter.
  expect(get.mock.calls[0]?.[0]).toBe('http://localhost:8100/gameNextNew?userId=7&answer=1%262&publisher=2')
  expect(game.heard).toEqual([{ url: 'submit', data: { data: { a: 1 }, status: 200 }, code: '200' }])

  get.mockRejectedValueOnce(new Error('away'))
  await say({ type: 'question', data: { ptype: 1, room_key: 'r' } })
  expect(get.mock.calls[1]?.[0]).toBe('http://localhost:8100/gameNew/Skarnet?userId=7&publisher=2&ptype=1&room_key=r')
  // A failed question request is not answered at all, unlike a relayed API request, which gets
  // code 500.
  expect(game.heard).toEqual([])
})

// Chrome 61 is the lowest version here that passes. A user agent that names no Chrome counts as
// too old.
test.each([
  ['Chrome/60.0.1', [{ type: 'versionError' }]],
  ['Chrome/61.0', []],
  ['Safari', [{ type: 'versionError' }]],
])('the start script sets the user globals; on %s it posts %j', async (userAgent, said) => {
  await start({ activePageKey: 'gameCenter' })
  const posted: object[] = []
  const page = { ReactNativeWebView: { postMessage: (text: string) => posted.push(JSON.parse(text)) } }
  const script = `${game.props?.scopedScript?.script}\n${game.props?.startScript}`
  // The parameters shadow the browser globals, so the script runs outside a browser and writes to
  // the plain page object.
  new Function('window', 'location', 'navigator', script)(page, new URL(OWN), { userAgent })
  expect(posted).toEqual(said)
  expect(page).toMatchObject({ __userName__: '小"狐', __semester__: 'R3', __fid__: -1, __vipType__: 'false' })
})

test('a game named by its id opens as soon as it can', async () => {
  const setDesc_ = jest.fn()
  await start({ activePageKey: 'gameCenter', desc: 'rabbit', fromWhere: 'x', setDesc_ })
  // The id has to wait until the game has loaded. Then it is posted once and cleared through the
  // setter.
  expect(setDesc_).not.toHaveBeenCalled()
  await say({ cmd: 2 })
  expect(game.heard).toContainEqual({ url: 'openGame', data: 'rabbit', code: '200' })
  expect(setDesc_.mock.calls).toEqual([['']])
  await say({ type: 'getFromWhere' })
  expect(game.heard).toEqual([{ type: 'fromwhere', data: { first: 'x', last: 'x' } }])
})

test.each(['android', 'ios'] as const)(
  'the screen lies on its side only while the child sees the game: %s',
  async (os) => {
    jest.replaceProperty(system, 'os', os)
    await start({ activePageKey: 'gameCenter' })
    const look = () => [phone.orientation, phone.isViewFull]
    await say({ type: 'changeOrientation', params: 1 })
    // Android has to turn within the message itself; for iOS only the state after 100 ms is
    // checked.
    if (os === 'android') expect(look()).toEqual(['LANDSCAPE', true])
    await pass(100)
    expect(phone.orientation).toBe('LANDSCAPE')

    // A push leads to another tab.
    give({ activePageKey: 'home' })
    await pass(100)
    expect([look(), shown.mock.calls]).toEqual([
      ['PORTRAIT', false],
      [[1], [0], ['shown']],
    ])
    give({ activePageKey: 'gameCenter' })
    await pass(100)
    expect(phone.orientation).toBe('LANDSCAPE')

    // Three ways to lose sight of the game: another screen on top, a dialog, and a failed load.
    // The last has no way back, so the screen must stay upright.
    for (const [leave, comeBack] of [
      [() => act(() => navigate('taskCenter', {})), () => act(back)],
      [() => say({ type: 'openDialog', str: 'changeName' }), () => say({ type: 'changeOrientation', params: 1 })],
      [() => say({ cmd: 4 }), undefined],
    ] as const) {
      await leave()
      await pass(100)
      expect([look(), shown.mock.lastCall]).toEqual([['PORTRAIT', false], [0]])
      await comeBack?.()
      await pass(100)
      expect(phone.orientation).toBe(comeBack ? 'LANDSCAPE' : 'PORTRAIT')
    }
    jest.restoreAllMocks()
  },
)

test('the game reloads after a membership reward, after its process has ended, and on its own request', async () => {
  await start({ activePageKey: 'home' })
  await dispatch(actions.setGameReLoad(true))
  // The reward mounts a new web view, while the other two causes below call reload on the existing
  // one.
  expect(game.views).toBe(2)
  await say({ cmd: 2 })
  await say({ cmd: 3 })
  expect([game.reloads, isLoading()]).toEqual([1, true])
  await say({ cmd: 2 })
  act(() => game.props?.onTerminate?.())
  expect([game.reloads, isLoading()]).toEqual([2, true])
  // The flag lives in the shared store and beforeEach does not reset it, so it is put back here.
  await dispatch(actions.setGameReLoad(false))
})

test('the game hides the tab bar during a race only, and a reload brings it back', async () => {
  // Returns the tab bar calls that one step causes. Its parameter hides the imported act, so the
  // call inside runs the given step.
  const changes = async (act: () => unknown) => {
    shown.mockClear()
    await act()
    await pass()
    return shown.mock.calls.flat()
  }
  const turnBar = (state: number) => changes(() => say({ type: 'changeAppTab', state }))
  await start({ activePageKey: 'gameCenter' })
  // Before the game has loaded, its wish to hide the bar is ignored.
  expect(await turnBar(0)).toEqual([])
  await say({ cmd: 2 })
  expect([await turnBar(0), await turnBar(1), await turnBar(2)]).toEqual([['hidden'], ['shown'], []])
  await turnBar(0)
  expect(await changes(() => act(() => game.props?.onTerminate?.()))).toEqual(['shown'])
  // After the reload the game counts as loading again, so hiding is ignored once more. If nothing
  // further arrives for a minute, a dialog appears.
  expect([isLoading(), await turnBar(0)]).toEqual([true, []])
  await pass(60_000)
  expect(dialogs()).toBe(true)
})

/**
 * Four message forms that lead to the same screen, so one expectation fits them all.
 */
const openings = [
  { type: 'entryNavigateFn', name: 'Tab-deleteAccount' },
  { type: 'navigate', route: 'deleteAccount' },
  { type: 'task', data: { status: 0, url: 'deleteAccount' } },
  { cmd: 12, data: { route: 'deleteAccount' } },
]

test.each(openings)('%j opens its screen for the app’s own game only, and only from the open tab', async (message) => {
  await start({ activePageKey: 'gameCenter' })
  await say(message, FOREIGN)
  // The same wait precedes the successful opening below, so a delayed navigation would show up
  // here too.
  await pass(600)
  expect(topScreen()[0]).toBe('index')
  give({ activePageKey: 'home' })
  await say(message)
  await pass(600)
  expect(topScreen()[0]).toBe('index')
  give({ activePageKey: 'gameCenter' })
  await say(message)
  await pass(600)
  expect(topScreen()[0]).toBe('deleteAccount')
})

test.each([
  { type: 'getClipBoardStr' },
  { type: 'setClipBoardStr', str: 'x' },
  { type: 'changeAppTab', state: 0 },
  { type: 'changeAppRedDot', state: 1 },
  { type: 'openDialog', str: 'changeName' },
  { type: 'question', data: {} },
  { type: 'submit', data: { answer: 1 } },
  { type: 'sendRequest', state: { type: 'get', url: 'home/basic_data', key: 'k' } },
])('a foreign page in the game’s place gets nothing from %j', async (message) => {
  // The spy may still hold calls from an earlier test, which would spoil the check for no
  // requests.
  const get = jest.spyOn(axios, 'get').mockClear()
  phone.clipboard = 'secret'
  await start({ activePageKey: 'gameCenter' })
  // Loading has to be over first: the bar cannot be hidden before that, so an unchanged bar would
  // prove nothing.
  await say({ cmd: 2 })
  mockAnswer.mockClear()
  await say(message, FOREIGN)
  const { pindoRedDot } = store.getState().user
  expect([game.heard, phone.clipboard, pindoRedDot, dialogs()]).toEqual([[], 'secret', false, false])
  expect([shown.mock.calls, get.mock.calls, mockAnswer.mock.calls]).toEqual([[], [], []])
})
