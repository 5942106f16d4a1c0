import axios from 'axios'
import { endTrack, startTrack, track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { type Rules, rulesOf } from '@/bridge/functions'
import { type BridgeMessage, type Page, pushFrom } from '@/bridge/messages'
import { isOwnHost } from '@/bridge/ownHost'
import { screenFrom } from '@/bridge/pageScreens'
import { readMessage } from '@/bridge/readMessage'
import { receive } from '@/bridge/receive'
import { type BridgeRequestState, failureIn, relayed } from '@/bridge/relay'
import { quoted } from '@/bridge/startScript'
import { routeOfEntry } from '@/core/navigation'
import { hideAppTab, showAppTab } from '@/core/ports/appTab'
import { ToastCustom } from '@/core/ports/toast'
import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { os } from '@/platform/os'
import { vibrate } from '@/platform/vibration'
import type { createLoading } from './loading'

/** What the app posts to the game, which tells the messages apart by `url` or `type`. */
export type GameAppMessage = { url?: string; type?: string; data: unknown; code?: string | number }

/** The tab or the screen that holds the game. */
type Host = Pick<Page, 'address' | 'shown' | 'isOnTop'> & {
  /** Whether the game is the active tab. Messages that only apply to the active tab are dropped otherwise. */
  isActive: boolean
  isLogin: boolean
  loading: ReturnType<typeof createLoading>
  /** Posts a message to the game. */
  post: (message: GameAppMessage) => void
  reload: () => void
  /** Follows an entry string from this screen. */
  follow: (entry: string, params: Record<string, unknown>) => void
  turn: (toLandscape: boolean) => void
  openDialog: (name: unknown) => void
  setRedDot: (hasDot: boolean) => void
  /** Analytics sources of this visit. */
  sources: () => object
  /** The question server's URL, followed by the user fields sent to it. */
  questionSite: string
  userId: string
  publisher: number
}

type Handling = (message: BridgeMessage, host: Host) => void

export const sound = (isOn: boolean) => ({ url: 'audio', data: isOn ? 'play' : 'pause' })

const whenActive =
  (act: Handling): Handling =>
  (message, host) => {
    if (host.isActive) act(message, host)
  }

function followEntry(host: Host, entry: unknown, params: Record<string, unknown> | undefined) {
  // The root tabs are part of the screen "index".
  const screen = typeof entry === 'string' && screenFrom(host, routeOfEntry(entry) ?? 'index', params)
  if (screen) host.follow(entry as string, screen.params)
}

async function relay({ state }: BridgeMessage, { shown, isActive, post }: Host) {
  const request: BridgeRequestState = state
  const tell = (name: string, data?: unknown) => {
    if (!isActive || !String(request.url).includes('race/result/')) return
    track('appPindo结算接口', { ...request, name, ...(data !== undefined && { 返回数据: JSON.stringify(data) }) })
  }
  const reply = (data: unknown, code: string) => {
    if (isOwnHost(shown())) post({ ...request, data, code })
  }

  tell('发起请求')
  try {
    const data = await relayed(request)
    tell('返回数据', data ?? null)
    reply(data, '200')
  } catch (failure) {
    const data = failureIn(failure)
    tell('返回错误', data)
    reply(data, '500')
  }
}

const query = (fields: object) =>
  Object.entries(fields)
    .map((field) => field.map((text) => encodeURIComponent(quoted(text))).join('='))
    .join('&')

/** Relays a request to the question server, which needs no auth. Failures are dropped: the game retries. */
async function ask(url: 'question' | 'submit', path: string, fields: object, { questionSite, post }: Host) {
  const answer = await axios.get(`${questionSite}${path}?${query(fields)}`, { timeout: 6000 }).catch(() => undefined)
  if (answer) post({ url, data: { data: answer.data, status: answer.status }, code: '200' })
}

/** The rules of the messages that only the game has. All others have theirs where the bridge declares them. */
const gameRules: Record<string, Rules> = {
  10: { fromTop: true },
  11: { fromTop: true },
  12: { fromTop: true },
  task: { fromTop: true },
  question: { isOurs: true },
  submit: { isOurs: true },
}

/** Handlers for the game's numbered commands, whose fields are in `data`. */
const commands: Record<number, Handling> = {
  1: ({ data }, { isLogin, loading }) => {
    if (!isLogin) return
    loading.report(data?.process)
  },
  2: (_, { loading }) => loading.ready(),
  3: (_, { reload }) => reload(),
  4: (_, { isActive, loading }) => {
    loading.fail()
    if (isActive) track('loading页-显示加载失败弹窗')
  },
  10: () => vibrate(45),
  11: () => vibrate(400),
  12: ({ data }, host) => {
    host.post(sound(false))
    const { route, from } = data ?? {}
    followEntry(host, route === 'StarCenter' ? 'Tab-starcenter' : route, { 来源: from })
  },
}

/** Handlers by message `type`: the bridge functions' messages and the game's own. */
const types: Record<string, Handling> = {
  navigate: pushFrom,
  entryNavigateFn: ({ name, attributes }, host) => followEntry(host, name, attributes),
  task: ({ data }, host) => {
    if (data.status < 100) followEntry(host, data.url, { 来源: '任务中心' })
  },

  track: whenActive(({ label, attributes }) => track(label, { ...attributes })),
  startTrack: whenActive(({ label }) => startTrack(label)),
  endTrack: whenActive(({ label, attributes }) => endTrack(label, { ...attributes })),
  sensorsTrack: ({ label, attributes }) => sensorsTrack(label, attributes),

  sendRequest: (message, host) => void relay(message, host),
  question: ({ data }, host) => {
    const { userId, publisher } = host
    const { ptype, room_key } = data ?? {}
    ask('question', '/gameNew/Skarnet', { userId, publisher, ptype, room_key }, host)
  },
  submit: ({ data }, host) => {
    const { userId, publisher } = host
    ask('submit', '/gameNextNew', { ...data, userId, publisher }, host)
  },

  getFromWhere: (_, { sources, post }) => post({ type: 'fromwhere', data: sources() }),
  getClipBoardStr: (_, { post }) =>
    void readClipboard().then(
      (data) => post({ type: 'clipBoardStr', data }),
      () => ToastCustom('调用剪切板失败', 1000),
    ),
  setClipBoardStr: ({ str }) => void writeClipboard(quoted(str)),

  changeAppTab: whenActive(({ state }, { loading }) => {
    const { isReady, progress } = loading.read()
    // Until the game is ready, the tab bar is the way out.
    if (state === 0 && (isReady || progress > 99)) hideAppTab()
    if (state === 1) showAppTab()
  }),
  changeAppRedDot: ({ state }, { setRedDot }) => {
    if (state === 0 || state === 1) setRedDot(state === 1)
  },
  changeOrientation: whenActive(({ params }, { turn }) => turn(params === 1)),
  openDialog: ({ str }, { openDialog }) => openDialog(str),
  versionError: (_, { loading }) => {
    if (os === 'android') loading.isTooOld()
  },
}

/** Dispatches a message from the game. While the game is inactive, every message also gets a mute reply. */
export function hear(text: string, host: Host) {
  if (!host.isActive) host.post(sound(false))
  const message = readMessage(text)
  if (!message) return
  const { type, cmd } = message
  const handling = type ? Object.hasOwn(types, type) && types[type] : typeof cmd === 'number' && commands[cmd]
  if (handling) receive(gameRules[type || cmd] ?? rulesOf(type), host, () => handling(message, host))
}
