import { Pressable } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { PickerView } from '@/components/ui/controls/PickerView'
import { BottomPickerSheet } from './BottomPickerSheet'
import { OverlayLayer } from './Overlay'

const data = ['2021-07', '2021-08', '2021-09'].map((value) => ({ label: value, value }))

test('each opening starts from `value`, not from where the wheel was left', () => {
  jest.useFakeTimers()
  const onConfirm = jest.fn()
  const nothing = () => {}
  const sheet = (show: boolean, value: string) => (
    <>
      <BottomPickerSheet {...{ show, value, data, onConfirm }} onCancel={nothing} onBackdropPress={nothing} />
      <OverlayLayer />
    </>
  )
  let app = null as unknown as ReactTestRenderer
  const show = (isShown: boolean, value: string) => {
    act(() => app.update(sheet(isShown, value)))
    act(() => jest.advanceTimersByTime(3000))
  }
  const turnTo = (value: string) => act(() => app.root.findByType(PickerView).props.onChange([value]))
  const confirm = () => {
    const buttons = app.root.findAllByType(Pressable).filter(({ props }) => props.role === 'button')
    act(() => buttons.at(-1)?.props.onPress())
    return onConfirm.mock.lastCall?.[0]
  }
  act(() => {
    app = create(sheet(false, ''))
  })

  show(true, '')
  expect(confirm()).toBe('')
  turnTo('2021-08')
  expect(confirm()).toBe('2021-08')
  show(false, '')
  show(true, '')
  expect(confirm()).toBe('')
  show(true, '2021-09')
  expect(confirm()).toBe('2021-09')
})
