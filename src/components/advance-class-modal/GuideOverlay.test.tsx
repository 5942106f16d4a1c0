import { act } from 'react-test-renderer'
import { phone } from '@/platform/phone'
import { draw } from '@/testing/onScreen'
import { GuideOverlay } from './GuideOverlay'

test('Android’s back key skips the guide', async () => {
  jest.useFakeTimers()
  const skip = jest.fn()
  await draw(
    <GuideOverlay show skip={skip}>
      {null}
    </GuideOverlay>,
  )
  act(() => phone.back())
  expect(skip).toHaveBeenCalledTimes(1)
})
