import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import { exactNumberOf, parseJson } from '@/core/utils/safe'
import type { BridgeMessage } from './messages'

const UNUSABLE = Symbol()

/** Validates a field: returns its normalised value, or UNUSABLE. */
type Field = (value: unknown) => unknown

const check =
  (isUsable: (value: unknown) => boolean): Field =>
  (value) =>
    isUsable(value) ? value : UNUSABLE
const optional =
  (field: Field): Field =>
  (value) =>
    value === undefined || value === null ? undefined : field(value)

const text = check((value) => typeof value === 'string')
const record = check(isPlainObject)
const list = check(Array.isArray)
const number: Field = (value) => exactNumberOf(value) ?? UNUSABLE
const label: Field = (value) => (typeof value === 'number' ? String(value) : text(value))

const event = { label, attributes: optional(record) }
/** `ptype` is not coerced: only the number 1 makes a course order. */
const order = { params: record }
const barLook = check(
  (value) =>
    isPlainObject(value) &&
    typeof (value.statusBarBgColor ?? '') === 'string' &&
    ['default', 'light-content', 'dark-content'].includes(value.statusBarStyle ?? 'default'),
)

/** The fields that the app reads, by message type. */
const fieldsByType: Record<string, Record<string, Field>> = {
  navigate: { route: text, params: optional(record) },
  redirect: { name: text, params: optional(record) },
  reset: { index: optional(number), routes: list },
  entryNavigateFn: { name: text, attributes: optional(record) },
  setTitle: { title: label },
  changeSource: { label },
  vibration: { duration: number },

  track: event,
  startTrack: { label },
  endTrack: event,
  sensorsTrack: event,
  sensorsTrackStart: { label },
  sensorsTrackEnd: event,
  useSensorsEnterPage: { label, params: optional(record) },

  goWXMiniProgram: { state: text },
  shareImg: { state: text },
  startWechatPay: order,
  startAlipay: order,
  startApplePay: { params: record },
  useWechatpay: order,
  useAlipay: order,
  loadAppIapInfos: { list, plist: list },
  sendRequest: { state: record },

  changeExposure: { h: number },
  goVideo: { params: record },
  goExpCourse: { params: record },
  goOfficialCourse: { params: optional(record) },
  changeSafeArea: { params: list },
  changeHeaderStyle: { params: barLook },
  uploadSuccess: { fname: text },

  setClipBoardStr: { str: label },
  task: { data: record },
  question: { data: optional(record) },
  submit: { data: record },
}

/**
 * The message that a page posted; undefined when it is no record or one of its fields can't be used.
 * `type` is empty where it has none, as in the game's numbered commands.
 */
export function readMessage(json: string): BridgeMessage | undefined {
  const posted = parseJson(json)
  if (!isPlainObject(posted)) return undefined
  // The game may name a type in `cmd`, and a command's number in `type`.
  const command: unknown = posted.type || posted.cmd
  const type = typeof command === 'string' ? command : ''
  const message: BridgeMessage = { ...posted, type, ...(typeof command === 'number' && { cmd: command }) }
  for (const [name, read] of Object.entries(fieldsByType[type] ?? {})) {
    message[name] = read(posted[name])
    if (message[name] === UNUSABLE) return undefined
  }
  return message
}
