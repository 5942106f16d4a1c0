import { useState } from 'react'
import { act } from 'react-test-renderer'
import { back, navigate } from '@/core/navigation'
import { openScreens } from '@/testing/openScreens'
import { useFocusFlagEffect } from './useFocusFlagEffect'

test('the effect runs when the screen regains focus and when the flag turns true while focused', () => {
  jest.useFakeTimers()
  const effect = jest.fn()
  let setFlag = (_: boolean) => {}
  const Tab = () => {
    const [flag, set] = useState(false)
    setFlag = set
    useFocusFlagEffect(flag, effect)
    return null
  }
  const runsAfter = (action: () => void) => {
    effect.mockClear()
    act(action)
    return effect.mock.calls.length
  }

  expect(runsAfter(() => openScreens(['index'], { index: Tab }))).toBe(0)
  expect(runsAfter(() => setFlag(true))).toBe(1)
  expect(runsAfter(() => navigate('taskCenter', {}))).toBe(0)
  expect(runsAfter(back)).toBe(1)
  expect(runsAfter(() => setFlag(false))).toBe(0)
})
