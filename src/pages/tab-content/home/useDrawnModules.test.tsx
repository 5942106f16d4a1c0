import { act } from 'react-test-renderer'
import { openScreens } from '@/testing/openScreens'
import { resetHome, updateHome } from './data'
import { useDrawnModules } from './useDrawnModules'

let drawn: ReturnType<typeof useDrawnModules>
function Home() {
  'use no memo'
  drawn = useDrawnModules()
  return null
}

function openHome() {
  jest.useFakeTimers()
  act(resetHome)
  openScreens(['index'], { index: Home })
  act(() => updateHome({ modules: [1, 2, 3, 4, 5, 6, 7].map((code) => ({ code, name: '', weight: code })) }))
}
const codes = () => drawn.modules.map(({ code }) => code)

test('the top sections come first, and the others follow by themselves', () => {
  openHome()
  expect(codes()).toEqual([7, 6, 5, 4, 3])
  for (const _ of [2, 1]) act(() => jest.advanceTimersByTime(1000))
  expect(codes()).toEqual([7, 6, 5, 4, 3, 2, 1])
})

test('a scroll brings all sections at once', () => {
  openHome()
  act(drawn.drawAll)
  expect(codes()).toHaveLength(7)
})
