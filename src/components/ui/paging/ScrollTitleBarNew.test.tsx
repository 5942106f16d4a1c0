import type { ReactElement } from 'react'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { ScrollTitleBarNew } from './ScrollTitleBarNew'

test('the strip follows the active title, and stays where it is when the titles are reloaded', async () => {
  jest.useFakeTimers()
  const scroll = jest.fn()
  const createNodeMock = ({ type }: ReactElement) => Object.assign(document.createElement(String(type)), { scroll })
  const bar = (activeIndex: number, titles = 9) => (
    <ScrollTitleBarNew
      titleList={Array(titles).fill('加与减')}
      unitNameList={[]}
      activeIndex={activeIndex}
      onPress={() => {}}
    />
  )
  let screen: ReactTestRenderer | undefined
  const scrollsAfter = async (next: ReactElement) => {
    scroll.mockClear()
    act(() => {
      if (screen) screen.update(next)
      else screen = create(next, { createNodeMock })
    })
    await act(() => jest.runAllTimersAsync())
    return scroll.mock.calls.length
  }
  expect(await scrollsAfter(bar(0, 0))).toBe(0)
  expect(await scrollsAfter(bar(0))).toBe(1)
  expect(await scrollsAfter(bar(0))).toBe(0)
  expect(await scrollsAfter(bar(4))).toBe(1)
})
