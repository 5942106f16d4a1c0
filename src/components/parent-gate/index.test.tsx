import { useState } from 'react'
import { PillButton } from '@/components/ui/controls/PillButton'
import { draw, press, shownText } from '@/testing/onScreen'
import { ParentGate, useParentGate } from '.'

const onPass = jest.fn()
const onClose = jest.fn()

function Shop({ isNeeded = true }) {
  const [isShown, setIsShown] = useState(true)
  const guard = useParentGate(isNeeded, isShown)
  return (
    <>
      <PillButton text="buy" onPress={() => guard(onPass, onClose)} />
      <PillButton text="leave" onPress={() => setIsShown(false)} />
      <ParentGate />
    </>
  )
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  // Draws 14, 14 again, 3 and 9.
  const draws = [0.7, 0.7, 0.15, 0.45]
  let next = 0
  jest.spyOn(Math, 'random').mockImplementation(() => draws[next++ % draws.length] ?? 0)
})
afterEach(async () => {
  // Unmounts the shop, which closes a check that is still open.
  await draw(<ParentGate />)
  jest.restoreAllMocks()
})

test.each([
  { taps: ['3', '9'], message: '"3 9"' },
  { taps: ['3', '3'], message: '"顺序错误，请重新点击"' },
  { taps: ['3', '14', '9', '14'], message: '"14"' },
])('taps on $taps say $message and let nobody through', async ({ taps, message }) => {
  await draw(<Shop />)
  for (const text of ['buy', ...taps]) await press(text)
  expect(shownText()).toContain(message)
  expect(onPass).not.toHaveBeenCalled()
})

test.each([
  { isNeeded: true, taps: ['3', '9', '14'] },
  { isNeeded: false, taps: [] },
])('goes on once after $taps (check needed: $isNeeded)', async ({ isNeeded, taps }) => {
  await draw(<Shop isNeeded={isNeeded} />)
  for (const text of ['buy', ...taps]) await press(text)
  expect(shownText()).not.toContain('家长验证')
  expect([onPass.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0])
})

test('closes with the dialog that asked, and says so', async () => {
  await draw(<Shop />)
  await press('buy')
  await press('leave')
  expect(shownText()).not.toContain('家长验证')
  expect([onPass.mock.calls.length, onClose.mock.calls.length]).toEqual([0, 1])
})
