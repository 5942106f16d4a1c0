import { useEffect, useState } from 'react'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { useAction } from '@/core/actions/useAction'
import { back, navigate, TabOpen } from '@/core/navigation'
import { ClientError } from '@/core/session/failures'
import { newSignal } from '@/core/utils/newSignal'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { userApi, videoApi } from '.'
import { keepFresh, refetch, request } from './cache'
import { useFreshQuery, useRequest } from './useRequest'

let requests: { resolve: (units: string[] | null) => void; reject: (error: Error) => void }[]
const load = () => new Promise<string[] | null>((resolve, reject) => requests.push({ resolve, reject }))

async function respond(index: number, response: string[] | null | Error) {
  if (response instanceof Error) requests[index]?.reject(response)
  else requests[index]?.resolve(response)
  await pass(1)
}

function Units() {
  const [term, setTerm] = useState(1)
  const units = useRequest([[], term], load)
  return (
    <>
      <PillButton text="next term" onPress={() => setTerm(term + 1)} />
      <PillButton text="reload" onPress={units.reload} />
      <LoadState request={units} empty="暂无">
        {(names) => <Text>{names?.join()}</Text>}
      </LoadState>
    </>
  )
}

let stopWatching: () => void

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2027-01-31T12:00:00+08:00') })
  jest.spyOn(Math, 'random').mockReturnValue(0.5)
  requests = []
  stopWatching = keepFresh()
})
afterEach(() => stopWatching())

const SECOND = 1000
const MINUTE = 60 * SECOND

test('a response for an earlier key is dropped', async () => {
  await draw(<Units />)
  await press('next term')
  await respond(1, ['new'])
  await respond(0, ['old'])
  expect(shownText()).toMatch(/new$/)
})

test('a failure offers a retry and does not pose as an empty list', async () => {
  await draw(<Units />)
  await respond(0, new Error('offline'))
  expect(shownText()).not.toContain('暂无')
  await press('刷新')
  await respond(1, [])
  expect(shownText()).toContain('暂无')
})

test('what has failed is repeated in the background, less and less often, but not after a refusal', async () => {
  await draw(<Units />)
  await respond(0, new ClientError(-1, '网络不可用'))
  await pass(10 * SECOND)
  expect(requests).toHaveLength(2)
  expect(shownText()).toContain('刷新')
  await respond(1, new ClientError(502, ''))
  await pass(19 * SECOND)
  expect(requests).toHaveLength(2)
  await pass(SECOND)
  await respond(2, new ClientError(502, ''))
  await pass(39 * SECOND)
  expect(requests).toHaveLength(3)
  await pass(SECOND)
  await respond(3, ['back'])
  expect(shownText()).toContain('back')

  await press('next term')
  await respond(4, Object.assign(new Error('no such term'), { status: 404, config: {}, data: { detail: { code: 1 } } }))
  window.dispatchEvent(new Event('online'))
  await pass(5 * MINUTE)
  expect(requests).toHaveLength(5)
})

test('what the user sees first is repeated sooner, until it has loaded', async () => {
  function First() {
    const units = useRequest([[]], load, { firstWait: 2 * SECOND })
    return <PillButton text="reload" onPress={units.reload} />
  }
  await draw(<First />)
  await respond(0, new ClientError(502, ''))
  await pass(2 * SECOND)
  expect(requests).toHaveLength(2)
  await respond(1, ['back'])
  await press('reload')
  await respond(2, new ClientError(502, ''))
  await pass(9 * SECOND)
  expect(requests).toHaveLength(3)
  await pass(SECOND)
  expect(requests).toHaveLength(4)
})

test('once something that had failed loads again, the rest follows at once', async () => {
  await draw(
    <>
      <Units />
      <Units />
    </>,
  )
  for (const at of [0, 1]) await respond(at, new ClientError(502, ''))
  jest.spyOn(Math, 'random').mockReturnValue(0)
  await pass(10 * SECOND)
  expect(requests).toHaveLength(4)
  await respond(2, new ClientError(502, ''))
  await respond(3, ['back'])
  expect(requests).toHaveLength(5)
})

test('a screen without data asks about once a minute in a long outage, and is whole soon after', async () => {
  let isAway = true
  const ask = jest.fn(async () => {
    if (isAway) throw new ClientError(-1, '网络不可用')
    return 'back '
  })
  const Part = () => <LoadState request={useRequest([[]], ask)}>{(text) => <Text>{text}</Text>}</LoadState>
  await draw(
    <>
      <Part />
      <Part />
      <Part />
    </>,
  )
  await pass(11 * MINUTE)
  ask.mockClear()
  await pass(2 * MINUTE)
  expect(ask.mock.calls.length).toBeLessThan(4)
  isAway = false
  await pass(70 * SECOND)
  expect(shownText()).toBe('back back back ')
})

test.each([
  ['after some minutes', () => leaveApp(6 * MINUTE), 2],
  ['after some seconds', () => leaveApp(20 * SECOND), 1],
  [
    'on the next day',
    async () => {
      jest.setSystemTime(new Date('2027-01-31T23:59:50+08:00'))
      await draw(<Units />)
      await respond(1, ['late'])
      await leaveApp(20 * SECOND)
    },
    3,
  ],
  ['in the minutes after a midnight', () => pass(12 * 60 * MINUTE + MINUTE), 2],
  ['not yet at midnight itself', () => pass(12 * 60 * MINUTE), 1],
  [
    'after the clock was set back',
    async () => {
      jest.setSystemTime(Date.now() - 60 * MINUTE)
      await leaveApp(SECOND)
    },
    2,
  ],
])('%s, data is requested again, while the old one shows', async (_, wait, count) => {
  await draw(<Units />)
  await respond(0, ['old'])
  await wait()
  expect(requests).toHaveLength(count)
  expect(shownText()).toMatch(/old|late/)
})

async function leaveApp(ms: number) {
  phone.background()
  await pass(ms)
  phone.foreground()
  await pass(0)
}

test('a response of null is nothing to show, and breaks no screen', async () => {
  await draw(<Units />)
  await respond(0, null)
  expect(shownText()).toContain('暂无')
})

test('a failed reload keeps the data; a new opening does not', async () => {
  await draw(<Units />)
  await respond(0, ['first'])
  await press('reload')
  await respond(1, new Error('offline'))
  expect(shownText()).toContain('first')

  await draw(<Units />)
  expect(shownText()).not.toContain('first')
  expect(requests).toHaveLength(3)
})

test('onFocus loads once at the opening and once at each return', async () => {
  function List() {
    useRequest([[]], load, { onFocus: true })
    return null
  }
  openScreens(['unitList'], { unitList: List })
  await respond(0, [])
  expect(requests).toHaveLength(1)

  act(() => navigate('knowledgeMap', { unitid: 1 }))
  act(back)
  await pass(500)
  expect(requests).toHaveLength(2)
})

test('what several components of a screen show is requested once, also at a return or as its root tab opens', async () => {
  const opened = newSignal()
  const tab = { isOpen: () => true, onReturn: opened.listen }
  const queryKey = ['stars']
  const entry = { queryKey, queryFn: () => request(queryKey, load) }
  function Stars({ enabled }: { enabled: boolean }) {
    useFreshQuery(entry, { enabled, onFocus: true, staleTime: 0 })
    return null
  }
  function Root() {
    const [isOpen, setIsOpen] = useState(true)
    useEffect(() => opened.listen(() => setIsOpen(true)), [])
    return (
      <TabOpen value={tab}>
        <PillButton text="leave" onPress={() => setIsOpen(false)} />
        <Stars enabled={isOpen} />
        <Stars enabled={isOpen} />
      </TabOpen>
    )
  }
  const app = openScreens(['index'], { index: Root })
  await respond(0, [])
  expect(requests).toHaveLength(1)
  act(() => navigate('knowledgeMap', { unitid: 1 }))
  act(back)
  await pass(500)
  await respond(1, [])
  expect(requests).toHaveLength(2)

  act(() => app.root.findByType(PillButton).props.onPress())
  act(opened.tell)
  await pass(500)
  expect(requests).toHaveLength(3)
})

test('a root tab that doesn’t show reloads once it opens, not when the user comes back to another one', async () => {
  const opened = newSignal()
  let isOpen = false
  const tab = { isOpen: () => isOpen, onReturn: opened.listen }
  function List() {
    useRequest([[]], load, { onFocus: true })
    return null
  }
  const Root = () => (
    <TabOpen value={tab}>
      <List />
    </TabOpen>
  )
  openScreens(['index'], { index: Root })
  await respond(0, [])
  act(() => navigate('knowledgeMap', { unitid: 1 }))
  act(back)
  await pass(500)
  expect(requests).toHaveLength(1)

  isOpen = true
  for (const _ of [1, 2]) act(opened.tell)
  await pass(500)
  expect(requests).toHaveLength(2)
})

test('what an action has changed is loaded again on the screens beneath, whichever of its endpoints it concerns', async () => {
  const loads = { videos: 0, frames: 0, device: 0 }
  const load = (name: keyof typeof loads) => async () => ++loads[name]
  function Lists() {
    const book = { term: 1 }
    const videos = useRequest([[userApi.getCompletion, videoApi.getVideoList], book], load('videos'))
    useRequest([userApi.getAvatarInfo, book], load('frames'))
    useRequest([[], 'device'], load('device'))
    return <Text>{`loaded ${videos.data}`}</Text>
  }
  function Player() {
    const { run } = useAction(async () => {}, { reload: [() => refetch(videoApi.getVideoList)] })
    return <PillButton text="watched" onPress={() => run()} />
  }
  const app = openScreens(['unitList', 'knowledgeMap'], { unitList: Lists, knowledgeMap: Player })
  await pass(1)
  expect(loads).toEqual({ videos: 1, frames: 1, device: 1 })

  act(() => app.root.findByType(PillButton).props.onPress())
  await pass(1)
  expect(loads).toEqual({ videos: 2, frames: 1, device: 1 })
  expect(app.root.findByType(Lists).findByType(Text).props.children).toBe('loaded 2')
})
