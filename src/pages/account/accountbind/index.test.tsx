import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios'
import { Pressable } from 'react-native'
import { act, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer'
import { queryClient } from '@/core/api/cache'
import { apiClient } from '@/core/api/http'
import { setParams } from '@/core/navigation'
import { showToast } from '@/core/ports/toast'
import { loadAesKey } from '@/core/session/secrets'
import { setBindNum, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { pass } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import AccountBindPage from '.'
import { restOfLocalDay } from './rules'

const UNSURE = '账号绑定不成功，将无法继续支付'
const never = new Promise<never>(() => {})

const toast = jest.fn((_text: string) => () => {})
showToast.is(toast)

let sent: string[]
let page: ReactTestRenderer

/** Opens the page with a known binding count of 2. `answers` holds the mock response for each HTTP method. */
async function open(answers: Record<string, { status?: number; data?: unknown } | Promise<never>>) {
  apiClient.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    sent.push(`${config.method} ${config.url}`)
    const { status = 200, data = {} } = await (answers[config.method ?? ''] ?? {})
    const response: AxiosResponse = { status, data, statusText: '', headers: {}, config }
    if (status === 200) return response
    throw new AxiosError('refused', 'ERR_BAD_REQUEST', config, null, response)
  }
  store.dispatch(setBindNum(2))
  page = openScreens(['index', 'accountbind'], { accountbind: AccountBindPage })
  await pass(10)
}

const rows = () => page.root.findAllByType(Pressable).filter((row) => /手机号|微信/.test(textOf(row)))
const textOf = (node: ReactTestInstance | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('')
const shownRows = () => rows().map((row) => [textOf(row), row.props.disabled])

async function pressWeChat() {
  const { disabled, onPress } = rows().at(-1)?.props ?? {}
  act(() => !disabled && onPress())
  await pass(10)
}

beforeEach(async () => {
  await loadAesKey()
  jest.useFakeTimers()
  sent = []
  toast.mockClear()
  phone.reset()
  queryClient.clear()
})

test.each([
  ['names no login', 0, { data: {} }, [UNSURE]],
  ['names one', 1, { data: { phone_num: '', wx: 'x', dev: false } }, []],
  ['is slow', 2, never, []],
  ['is a refusal', 2, { status: 404 }, []],
])('when the response %s, the binding count is %d', async (_, bindNum, get, toasts) => {
  await open({ get })
  expect(store.getState().user.bindNum).toBe(bindNum)
  await act(async () => phone.back())
  expect(topScreen()[0]).toBe('index')
  expect(toast.mock.calls.map(([text]) => text)).toEqual(toasts)
})

test('unknown bindings show no state and take no tap, and a failure offers a retry', async () => {
  const unknown = [
    ['手机号', true],
    ['微信', true],
  ]
  await open({ get: never })
  expect(shownRows()).toEqual(unknown)

  queryClient.clear()
  const answers = { get: { status: 404 } }
  await open(answers)
  expect(shownRows()).toEqual(unknown)

  answers.get = { status: 200 }
  act(() => void page.root.findByProps({ text: '刷新' }).props.onPress())
  await pass(10)
  expect(shownRows()).toEqual([
    ['手机号未绑定', false],
    ['微信未绑定', false],
  ])
})

test('a login that was bound is not called unbound when the account then fails to load', async () => {
  const user = { user_id: '7', phone_num: '', wx_nickname: '', wx: '' }
  const answers: Parameters<typeof open>[0] = { get: { data: user } }
  await open(answers)
  act(() => setParams({ source: 'userCenter' }))
  expect(shownRows().at(-1)).toEqual(['微信未绑定', false])
  answers.get = { status: 502 }
  await pressWeChat()
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['绑定成功！'])
  expect(shownRows().at(-1)).toEqual(['微信', true])

  answers.get = { data: { ...user, wx: 'x', wx_nickname: '小熊妈妈' } }
  act(() => void page.root.findByProps({ text: '刷新' }).props.onPress())
  await pass(10)
  expect(shownRows().at(-1)).toEqual(['微信小熊妈妈', false])
})

test('a bound login without a name shows as unbound', async () => {
  await open({ get: { data: { user_id: '7', wx: 'x', wx_nickname: null } } })
  expect(shownRows().at(-1)).toEqual(['微信未绑定', false])
})

test('further taps are ignored while a bind request is pending', async () => {
  await open({ post: never })
  await pressWeChat()
  await pressWeChat()
  expect(phone.weChat.calls).toHaveLength(1)
})

test('an authorisation that the server cannot decrypt is retried once', async () => {
  await open({ post: { status: 400, data: { detail: { code: 4000037, msg: '数据解密失败' } } } })
  await pressWeChat()
  expect(phone.weChat.calls).toHaveLength(2)
  expect(sent.filter((one) => one === 'post /user/bind/wx')).toHaveLength(2)
  expect(toast).not.toHaveBeenCalled()
})

test.each([
  ['2024-03-05T23:59:30', 60_000],
  ['2024-03-05T00:00:00', 86_400_000],
])('at %s the day has %d ms left', (now, rest) => {
  expect(restOfLocalDay(new Date(now))).toBe(rest)
})
