/*
 * Runs the toast calls of the port against a mounted layer on fake timers, and reads what is
 * visible as the list of texts in the tree. The layer is created before each test, since its mount
 * effect is what connects the calls to it.
 */
import { Pressable, Text } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { ToastCustom, ToastThrottle } from '@/core/ports/toast'
import { ToastLayer } from './ToastLayer'

let layer: ReactTestRenderer
const shown = () => layer.root.findAllByType(Text).map((text) => text.props.children)
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => {
  jest.useFakeTimers()
  act(() => {
    layer = create(<ToastLayer />)
  })
})

test('the duration counts from the call, also with a delay', () => {
  ToastCustom('兑换成功', 2500)
  ToastCustom('重复课程已兑换', 2500, { position: 300, delay: 500 })
  pass(499)
  expect(shown()).toEqual(['兑换成功'])
  pass(1)
  expect(shown()).toEqual(['兑换成功', '重复课程已兑换'])
  // 500 + 1999 = 2499 ms since the calls: both toasts have one more millisecond, though the second
  // appeared later.
  pass(1999)
  expect(shown()).toHaveLength(2)
  pass(1)
  expect(shown()).toEqual([])
})

test('a press or the caller hides a toast early', () => {
  const hide = ToastCustom('正在查询支付结果', 100000)
  ToastCustom('设置成功', 2000)
  pass(0)
  // New toasts go to the end, so index 1 is the second one.
  act(() => layer.root.findAllByType(Pressable)[1]?.props.onPress())
  expect(shown()).toEqual(['正在查询支付结果'])
  act(() => hide?.())
  expect(shown()).toEqual([])
})

test('repeating a text shows one toast and restarts its timer', () => {
  ToastCustom('请先绑定账号', 2000)
  pass(1500)
  ToastCustom('请先绑定账号', 2000)
  // Now at 2500 ms, past the end of the first call but before that of the second at 3500.
  pass(1000)
  expect(shown()).toEqual(['请先绑定账号'])
  pass(1000)
  expect(shown()).toEqual([])
})

test('throttled toasts come at most every two seconds, and a dropped one never', () => {
  const throttled = ['第一次', '第二次', '第三次'].map((text) => {
    ToastThrottle(text, 500)
    pass(0)
    const now = shown()
    pass(1200)
    return now
  })
  // The calls come at 0, 1200 and 2400 ms, so only the second lies within two seconds of a shown
  // one.
  expect(throttled).toEqual([['第一次'], [], ['第三次']])
})
