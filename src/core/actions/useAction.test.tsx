import { useState } from 'react'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { shared } from '@/core/api/shared'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { useAction } from './useAction'

jest.mock('@/core/user/stars', () => ({ refreshStars: () => new Promise((loaded) => mockBalances.push(loaded)) }))

let requests: { good: string; resolve: (answer: unknown) => void; reject: (failure: unknown) => void }[]
let reloads: ((isLoaded?: boolean) => void)[]
let looks: { resolve: (answer: unknown) => void; reject: (failure: unknown) => void }[]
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

/** What the server grants once. */
function Claim() {
  const { run } = useAction(buy, { reload: [() => new Promise((loaded) => reloads.push(loaded))] })
  return <PillButton text="claim" onPress={() => run('stars')} />
}

/** What the server sells as often as it is asked. */
function Kiosk() {
  const [won, setWon] = useState('')
  const { run, isBusy } = useAction(buy, {
    name: 'kiosk',
    grants: 'stars',
    itemOf: (good) => good,
    onDone: (answer) => setWon((answer as { code: string }).code),
    findAnswer: () => new Promise((resolve, reject) => looks.push({ resolve, reject })),
  })
  return (
    <>
      <PillButton text="buy" isBusy={isBusy} onPress={() => run('kite')} />
      <PillButton text="buy the book" isBusy={isBusy} onPress={() => run('book')} />
      <Text>{`won:${won}`}</Text>
    </>
  )
}

/** Two shops that sell for the same stars. */
function Mall({ asked = '' }) {
  const exchange = useAction(buy, { name: 'exchange', grants: 'stars' })
  return <PillButton text={`buy ${asked}`} isBusy={exchange.isBusy} onPress={() => exchange.run(asked)} />
}

let loads = 0
/** All screens share its response for some seconds, unless something may have changed. */
const loadTasks = () => shared('task/all', undefined, async () => ++loads)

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
  const before = await loadTasks()
  await end(() => requests[0]?.resolve({}))
  expect(await loadTasks()).toBe(before + 1)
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
  ['a server error', new ClientError(500, '发生了未知错误'), '没有收到结果'],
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

test('after a lost response the next press sends again, and what may have changed is reloaded once more', async () => {
  await draw(<Claim />)
  await press('claim')
  await end(() => requests[0]?.reject(offline))
  expect(shownText()).toContain('没有收到结果，没成功就再试一次')
  await pass(10_000)
  expect(reloads).toHaveLength(2)
  await end(() => reloads[1]?.(true))
  // It may well have succeeded.
  expect(shownText()).toContain('信息已更新')
  expect(shownText()).not.toContain('再试一次')

  await press('claim')
  await end(() => requests[1]?.reject(offline))
  await press('claim')
  expect(requests).toHaveLength(3)
  // That one will reload by itself.
  await pass(10_000)
  expect(reloads).toHaveLength(3)
})

describe('what the server would sell twice, after a lost response,', () => {
  const look = (answer: unknown) => end(() => looks.at(-1)?.resolve(answer))
  const failLook = () => end(() => looks.at(-1)?.reject(offline))

  beforeEach(async () => {
    looks = []
    await draw(<Kiosk />)
    await press('buy')
    await end(() => requests[0]?.reject(offline))
    expect(shownText()).toContain('没有收到结果，正在为你确认')
  })

  test('shows the prize once it is found, and isn’t sent meanwhile', async () => {
    await look(undefined)
    await press('buy')
    await pass(10_000)
    const before = await loadTasks()
    await look({ code: 'late' })
    expect(await loadTasks()).toBe(before + 1)
    await end(() => mockBalances[0]?.(true))
    expect(shownText()).toContain('won:late')
    expect(requests).toHaveLength(1)
    await press('buy')
    expect(requests).toHaveLength(2)
  })

  test('is sent at the next press if it had no effect', async () => {
    await look(undefined)
    await pass(10_000)
    await look(undefined)
    expect(shownText()).toContain('刚才没有成功，请再试一次')
    await press('buy')
    expect(requests).toHaveLength(2)
    await end(() => requests[1]?.resolve({ code: 'new' }))
    expect(shownText()).toContain('won:new')
    expect(shownText()).not.toContain('刚才没有成功')
  })

  test('waits while nobody can tell. A press looks at once, and then sends', async () => {
    await failLook()
    await pass(10_000)
    await failLook()
    expect(shownText()).toContain('还不知道有没有成功')
    await press('buy')
    expect([looks.length, requests.length]).toEqual([3, 1])
    await look(undefined)
    expect(requests).toHaveLength(2)
  })

  test.each([
    ['buy', ['kite']],
    ['buy the book', ['kite', 'book']],
  ])('has taken effect after all: after a press to %s, %s were asked for', async (button, goods) => {
    await failLook()
    await pass(10_000)
    await failLook()
    await press(button)
    await look({ code: 'found' })
    expect(requests).toHaveLength(1)
    await end(() => mockBalances[0]?.(true))
    expect(shownText()).toContain('won:found')
    expect(requests.map(({ good }) => good)).toEqual(goods)
  })

  test('is found out also if nobody presses', async () => {
    await failLook()
    await pass(10_000)
    await failLook()
    await pass(15_000)
    await look({ code: 'found' })
    expect(shownText()).toContain('won:found')
    await pass(3_600_000)
    expect(looks).toHaveLength(3)
  })

  test.each([
    ['at once', 0, 1],
    ['while nobody can tell', 10_000, 2],
  ])('is not looked up for another account that logs in %s', async (_, ms, count) => {
    await failLook()
    if (ms > 0) {
      await pass(ms)
      await failLook()
    }
    await logIn()
    await pass(3_600_000)
    expect(looks).toHaveLength(count)
  })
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

test('after a grant, a balance that fails to load holds up nothing', async () => {
  await draw(<Mall asked="kite" />)
  await press('buy kite')
  await end(() => requests[0]?.resolve({}))
  await end(() => mockBalances[0]?.(false))
  await press('buy kite')
  expect(requests).toHaveLength(2)
})

test('what one screen has under way, another doesn’t send', async () => {
  await draw(<Mall asked="kite" />)
  await press('buy kite')
  await draw(<Mall asked="same kite" />)
  await press('buy same kite')
  await end(() => requests[0]?.reject(offline))
  await press('buy same kite')
  expect(requests).toHaveLength(2)

  await logIn()
  await press('buy same kite')
  expect(requests).toHaveLength(3)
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
