import { useState } from 'react'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { useAction } from './useAction'

jest.mock('@/core/user/stars', () => ({ refreshStars: () => new Promise((loaded) => mockBalances.push(loaded)) }))

let requests: { good: string; resolve: (answer: unknown) => void; reject: (failure: unknown) => void }[]
let reloads: ((isLoaded?: boolean) => void)[]
let granted: string[]
let mockBalances: ((isLoaded: boolean) => void)[]

const buy = (good: string) => new Promise((resolve, reject) => requests.push({ good, resolve, reject }))

function Shop() {
  const [asked, setAsked] = useState('kite')
  const [won, setWon] = useState('')
  const exchange = useAction(buy, {
    reload: [() => new Promise((loaded) => reloads.push(loaded))],
    choice: asked,
    onGranted: (_, good) => granted.push(good),
    onDone: (_, good) => setWon(good),
    onEnd: () => setAsked(''),
  })
  return (
    <>
      <PillButton text="buy" isBusy={exchange.isBusy} onPress={() => exchange.run(asked)} />
      <PillButton text="choose the book" onPress={() => setAsked('book')} />
      <Text>{`asked:${asked} won:${won} ${exchange.isBusy ? 'busy' : 'idle'}`}</Text>
    </>
  )
}

/** Two shops that sell for the same stars. */
function Mall({ asked = '' }) {
  const exchange = useAction(buy, { name: 'exchange', grants: 'stars' })
  return <PillButton text={`buy ${asked}`} isBusy={exchange.isBusy} onPress={() => exchange.run(asked)} />
}

const refusal = (status: number, msg?: string) => ({ status, config: {}, data: { detail: { code: 1, msg } } })
const offline = new ClientError(-1, '网络不可用')

const logIn = () => act(async () => accountLoggedIn('next', 'key'))

beforeEach(async () => {
  jest.useFakeTimers()
  // What the last test has left under way belongs to another account.
  await logIn()
  requests = []
  reloads = []
  granted = []
  mockBalances = []
  await draw(<Shop />)
})

async function end(by: () => unknown) {
  by()
  await pass(0)
}

test('one request runs at a time, until what it changed has been reloaded', async () => {
  await press('buy')
  await press('buy')
  expect(requests).toHaveLength(1)
  await end(() => requests[0]?.resolve({}))
  expect(shownText()).toContain('asked: won:kite busy')
  await end(() => reloads[0]?.(true))
  expect(shownText()).toContain('idle')
  await press('buy')
  expect(requests).toHaveLength(2)
})

test.each([
  ['a refusal', refusal(400, '星光值不足'), '星光值不足'],
  ['a refusal without words', refusal(404), '没有成功'],
  ['too many requests', new ClientError(429, '点击的太快了，休息一下吧！'), '点击的太快了'],
  ['an error before sending', new Error('no key'), '没有成功'],
  ['no network', offline, '没有收到结果'],
  ['a time-out', { isAxiosError: true, config: {} }, '没有收到结果'],
  ['a server error', new ClientError(502, '发生了未知错误'), '没有收到结果'],
  ['the body of another success status', {}, '没有收到结果'],
  ['no body at all', null, '没有收到结果'],
])('%s is told, grants nothing, and reloads what was offered', async (_, failure, text) => {
  await press('buy')
  await end(() => requests[0]?.reject(failure))
  expect(shownText()).toContain(text)
  expect(shownText()).toContain('won: ')
  expect([reloads.length, granted]).toEqual([1, []])
})

test('a refusal holds up nothing', async () => {
  await press('buy')
  await end(() => requests[0]?.reject(refusal(400)))
  await press('buy')
  expect(requests).toHaveLength(2)
})

test('after a lost response a press asks for the truth and buys nothing, until the request can no longer take effect', async () => {
  await press('buy')
  await end(() => requests[0]?.reject(offline))
  await end(() => reloads[0]?.(true))
  await press('buy')
  await end(() => reloads[1]?.(true))
  expect(shownText()).toContain('已经确认')

  await pass(10_000)
  await press('buy')
  await end(() => reloads[2]?.(false))
  expect(shownText()).toContain('网络开小差了')
  await press('buy')
  await end(() => reloads[3]?.(true))
  expect(requests).toHaveLength(1)
  await press('buy')
  expect(requests).toHaveLength(2)
})

test('a clock that is set back holds up nothing', async () => {
  await press('buy')
  await end(() => requests[0]?.reject(offline))
  await end(() => reloads[0]?.(true))
  jest.setSystemTime(Date.now() - 3_600_000)
  await press('buy')
  await end(() => reloads[1]?.(true))
  await press('buy')
  expect(requests).toHaveLength(2)
})

test('a mistake in what follows a grant is reported, and holds up nothing', async () => {
  const report = jest.spyOn(console, 'error').mockImplementation(() => {})
  granted = Object.freeze(granted) as string[]
  await press('buy')
  await end(() => requests[0]?.resolve({}))
  expect(report).toHaveBeenCalledWith(expect.any(TypeError))
  report.mockRestore()
  await end(() => reloads[0]?.(true))
  await press('buy')
  expect(requests).toHaveLength(2)
})

test('after a grant whose list could not be reloaded, a press reloads it, and says no more than that', async () => {
  await press('buy')
  await end(() => requests[0]?.resolve({}))
  await end(() => reloads[0]?.(false))
  await press('buy')
  await end(() => reloads[1]?.(true))
  expect(shownText()).toContain('信息已更新，请再试一次')
  await press('buy')
  expect(requests).toHaveLength(2)
})

test('after a grant, a balance that fails to load holds up nothing', async () => {
  await draw(<Mall asked="kite" />)
  await press('buy kite')
  await end(() => requests[0]?.resolve({}))
  await end(() => mockBalances[0]?.(false))
  await press('buy kite')
  expect(requests).toHaveLength(2)
})

test('what one screen has under way, another neither sends nor forgets', async () => {
  await draw(<Mall asked="kite" />)
  await press('buy kite')
  await draw(<Mall asked="same kite" />)
  await press('buy same kite')
  await end(() => requests[0]?.reject(offline))
  await end(() => mockBalances[0]?.(true))
  await press('buy same kite')
  expect([requests.length, mockBalances.length]).toEqual([1, 2])

  await logIn()
  await press('buy same kite')
  expect(requests).toHaveLength(2)
})

test.each([
  ['another choice', () => press('choose the book'), 'asked:book won: ', ['kite']],
  ['a closed screen', () => draw(<Text>closed</Text>), 'closed', ['kite']],
  ['another account', logIn, 'asked: won: ', []],
])('after %s a grant shows nothing', async (_, change, text, counted) => {
  await press('buy')
  await change()
  await end(() => requests[0]?.resolve({}))
  expect(shownText()).toContain(text)
  expect(granted).toEqual(counted)
})
