import { Image } from 'expo-image'
import { act } from 'react-test-renderer'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { loadOr } from '@/core/storage'
import { phone } from '@/platform/phone'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { createExposureTracker } from '../exposure'
import { Greeting } from './Greeting'

const TODAY = '2026-3-5'

test('the pop-up opens with its picture, and counts as shown only then', async () => {
  jest.useFakeTimers()
  const exposure = createExposureTracker()
  const Home = () => <Greeting today={TODAY} exposure={exposure} />
  const app = openScreens(['index'], { index: Home })
  const settle = () => act(() => jest.advanceTimersByTimeAsync(2000))
  const state = async () => [
    app.root.findByType(ModalFrame).props.isVisible,
    phone.events.filter(([, name]) => name === 'homepage_MODALSHOW').length,
    await loadOr('activityLastShowDate', ''),
  ]
  act(() => setHomeResponses({ popUp: { act_type: 2, touch_condition: 3, image_url: 'a.png' } }))
  await settle()
  expect(await state()).toEqual([false, 0, ''])
  act(() => app.root.findByType(Image).props.onLoad())
  await settle()
  expect(await state()).toEqual([true, 1, TODAY])
})
