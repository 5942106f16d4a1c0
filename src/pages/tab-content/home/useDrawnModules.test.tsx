import { act } from 'react-test-renderer'
import { queryClient } from '@/core/api/cache'
import { ClientError } from '@/core/session/failures'
import { phone } from '@/platform/phone'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { useIsHeldBack } from './arrivals'
import { createExposureTracker, type ExposureTracker } from './exposure'
import { homeEntries } from './requests'
import { useDrawnModules } from './useDrawnModules'

let drawn: ReturnType<typeof useDrawnModules>
let heldBack: number[]
let exposure: ExposureTracker

function Home() {
  'use no memo'
  drawn = useDrawnModules()
  heldBack = []
  return drawn.modules.map(({ code }) => <Place key={code} code={code} />)
}

function Place({ code }: { code: number }) {
  'use no memo'
  const isHeldBack = useIsHeldBack(code, exposure)
  heldBack = heldBack.filter((other) => other !== code).concat(isHeldBack ? code : [])
  return null
}

const nothing = { trialCourse: null, formalCourses: null, wrongQuestion: null, syncVideos: null }

function openHome(responses: Parameters<typeof setHomeResponses>[0] = nothing) {
  jest.useFakeTimers()
  act(() => queryClient.clear())
  exposure = createExposureTracker()
  setHomeResponses({ modules: [1, 2, 3, 4, 5, 6, 7].map((code) => ({ code, name: '', weight: code })), ...responses })
  openScreens(['index'], { index: Home })
}
const codes = () => drawn.modules.map(({ code }) => code)
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('banner and tiles come first, then the rest of the first screen, and the others one by one', () => {
  openHome()
  const counts = [codes().length]
  for (const _ of [3, 2, 1]) {
    act(() => jest.advanceTimersByTime(1000))
    counts.push(codes().length)
  }
  expect(counts).toEqual([2, 5, 6, 7])
  expect(codes()).toEqual([7, 6, 5, 4, 3, 2, 1])
})

test('a scroll brings all sections at once', () => {
  openHome()
  act(drawn.drawAll)
  expect(codes()).toHaveLength(7)
})

test('no section is drawn above which another one may still appear', async () => {
  openHome({ ...nothing, wrongQuestion: undefined })
  act(drawn.drawAll)
  await pass(5000)
  expect(codes()).toEqual([7, 6, 5])
  // Its content is mounted together with what follows, so that they show in the same frame.
  expect(heldBack).toEqual([5])
  act(() => setHomeResponses({ wrongQuestion: null }))
  await pass(5000)
  expect(codes()).toHaveLength(7)
})

const fail = (failure: unknown = new ClientError(-1, 'away')) => {
  const { queryKey } = homeEntries.wrongQuestion.query
  return act(() => queryClient.prefetchQuery({ queryKey, queryFn: () => Promise.reject(failure) }))
}

test('a section that the server refuses to fill holds up no other', async () => {
  openHome({ ...nothing, wrongQuestion: undefined })
  act(drawn.drawAll)
  await fail({ detail: { code: 1, msg: '没有数据' } })
  await pass(0)
  expect(codes()).toHaveLength(7)
})

test('a section whose requests fail keeps its place for the first seconds, however often they do', async () => {
  openHome({ ...nothing, wrongQuestion: undefined })
  act(drawn.drawAll)
  for (const _ of [1, 2, 3]) {
    await fail()
    await pass(4000)
  }
  expect(codes()).toEqual([7, 6, 5])
  await pass(15_000)
  expect(codes()).toHaveLength(7)
})

describe('a section that arrives when others were drawn without it', () => {
  let leave = () => {}
  let stop = () => {}
  afterEach(() => stop())
  beforeEach(async () => {
    openHome({ ...nothing, wrongQuestion: undefined })
    act(() => {
      leave = exposure.show()
    })
    stop = exposure.start()
    act(drawn.drawAll)
    await fail()
    await pass(15_000)
    // Section 4, below it, is in view.
    act(() => exposure.onList(600, 0))
    for (const code of [7, 6, 4]) act(() => exposure.onSection(code, 150))
    act(() => setHomeResponses({ wrongQuestion: null }))
    await pass(0)
    expect(heldBack).toEqual([5])
  })

  test.each<[string, () => void]>([
    ['the home is left', () => leave()],
    ['the app is left', () => phone.background()],
    ['what lies below it is scrolled out of view', () => exposure.onList(250, 0)],
  ])('appears when %s', async (_, change) => {
    act(change)
    await pass(1000)
    expect(heldBack).toEqual([])
  })
})
