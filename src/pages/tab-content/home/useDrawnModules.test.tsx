import { act } from 'react-test-renderer'
import { queryClient } from '@/core/api/cache'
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
  return drawn.modules.map(({ code }, at) => (
    <Place key={code} code={code} isFollowed={at < drawn.modules.length - 1} />
  ))
}

function Place({ code, isFollowed }: { code: number; isFollowed: boolean }) {
  'use no memo'
  const isHeldBack = useIsHeldBack(code, isFollowed, exposure)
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
  act(() => setHomeResponses({ wrongQuestion: null }))
  await pass(5000)
  expect(codes()).toHaveLength(7)
})

test('a section that comes after a failure waits until the home is shown again', async () => {
  openHome({ ...nothing, wrongQuestion: undefined })
  let leave = () => {}
  act(() => {
    leave = exposure.show()
  })
  const { queryKey } = homeEntries.wrongQuestion.query
  await act(() => queryClient.prefetchQuery({ queryKey, queryFn: () => Promise.reject(new Error('away')) }))
  act(drawn.drawAll)
  await pass(0)
  expect(codes()).toHaveLength(7)
  act(() => setHomeResponses({ wrongQuestion: null }))
  await pass(5000)
  expect(heldBack).toEqual([5])
  act(leave)
  await pass(5000)
  expect(heldBack).toEqual([])
})
