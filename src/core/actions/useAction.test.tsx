import { useState } from 'react'
import { Text } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { useAction } from './useAction'

let requests: { good: string; resolve: (answer: unknown) => void; reject: (failure: unknown) => void }[]
let reloads: ((isLoaded?: boolean) => void)[]
let granted: string[]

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

function NameForm() {
  const { run } = useAction(buy, { reload: [() => new Promise((loaded) => reloads.push(loaded))] })
  return <PillButton text="save" onPress={() => run('name')} />
}

const refusal = (status: number, msg?: string) => ({ status, config: {}, data: { detail: { code: 1, msg } } })

beforeEach(async () => {
  jest.useFakeTimers()
  requests = []
  reloads = []
  granted = []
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
  ['a refusal', refusal(400, '星光值不足'), '星光值不足', 0],
  ['a refusal without words', refusal(404), '没有成功', 0],
  ['too many requests', new ClientError(429, '点击的太快了，休息一下吧！'), '点击的太快了', 0],
  ['an error before sending', new TypeError('no key'), '没有成功', 0],
  ['no network', new ClientError(-1, '网络不可用'), '没有收到结果', 1],
  ['a time-out', { isAxiosError: true, config: {} }, '没有收到结果', 1],
  ['a server error', new ClientError(502, '发生了未知错误'), '没有收到结果', 1],
  ['the body of another success status', {}, '没有收到结果', 1],
])('%s is told, and reloads only if it may have taken effect', async (_, failure, text, reloaded) => {
  await press('buy')
  await end(() => requests[0]?.reject(failure))
  expect(shownText()).toContain(text)
  expect(shownText()).toContain('won: ')
  expect([reloads.length, granted]).toEqual([reloaded, []])
})

test('while nobody knows whether it took effect, a press asks for the truth and buys nothing', async () => {
  await press('buy')
  await end(() => requests[0]?.resolve('<html>Wi-Fi</html>'))
  await end(() => reloads[0]?.(false))
  await press('buy')
  await end(() => reloads[1]?.(false))
  await press('buy')
  await end(() => reloads[2]?.(true))
  expect(requests).toHaveLength(1)
  await press('buy')
  expect(requests).toHaveLength(2)
})

test.each([
  ['has arrived', true, true],
  ['is loading in the background', undefined, false],
  ["can't be had", false, false],
])('the toast after a lost response is true when the truth %s', async (_, loaded, isTold) => {
  await draw(<NameForm />)
  await press('save')
  await end(() => requests[0]?.reject(new ClientError(-1, '网络不可用')))
  await end(() => reloads[0]?.(loaded))
  expect(shownText().includes('已经确认')).toBe(isTold)
})

test.each([
  ['another choice', () => press('choose the book'), 'asked:book won: ', ['kite']],
  ['a closed screen', () => draw(<Text>closed</Text>), 'closed', ['kite']],
  ['another account', async () => accountLoggedIn('next', 'key'), 'asked:kite won: ', []],
])('after %s a grant changes nothing on screen', async (_, change, text, counted) => {
  await press('buy')
  await change()
  await end(() => requests[0]?.resolve({}))
  expect(shownText()).toContain(text)
  expect(granted).toEqual(counted)
})
