import { act } from 'react-test-renderer'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { useDrawnModules } from './useDrawnModules'

let drawn: ReturnType<typeof useDrawnModules>
function Home() {
  'use no memo'
  drawn = useDrawnModules()
  return null
}

function openHome() {
  jest.useFakeTimers()
  setHomeResponses({ modules: [1, 2, 3, 4, 5, 6, 7].map((code) => ({ code, name: '', weight: code })) })
  openScreens(['index'], { index: Home })
}
const codes = () => drawn.modules.map(({ code }) => code)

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
