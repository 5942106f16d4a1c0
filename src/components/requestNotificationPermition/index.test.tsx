/*
 * Opens the prompt, presses one of its buttons, then hides and reopens it. Each case checks the
 * tracked events, the address opened and the single call of `hideFn`.
 */
import { Pressable, Text } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { phone } from '@/platform/phone'
import { RequestNotificationPermition } from '.'

beforeEach(() => phone.reset())

// The number picks a button by position: 0 is the first and -1 the last. Without a source, the
// default "星光中心" must reach the events.
test.each([
  ['去开启', 0, undefined, '星光中心', ['app-settings:']],
  ['关闭按钮', -1, '支付页', '支付页', []],
])('"%s" (button %d) with the source %s', (button, index, source, 来源, opened) => {
  const hideFn = jest.fn()
  const prompt = (show: boolean) => (
    <>
      <RequestNotificationPermition show={show} source={source} hideFn={hideFn} />
      <OverlayLayer />
    </>
  )
  let app = null as unknown as ReactTestRenderer
  act(() => {
    app = create(prompt(true))
  })
  expect(app.root.findAllByType(Text)[0]?.props.children).toBe('开启消息通知可及时接收\n打卡提醒哦~')

  const buttons = app.root.findAllByType(Pressable).filter(({ props }) => props.role === 'button')
  act(() => buttons.at(index)?.props.onPress())
  expect(hideFn).toHaveBeenCalledTimes(1)
  // Reopening the same mounted prompt must track its showing a second time, hence `shown` at both
  // ends of the expected list.
  act(() => app.update(prompt(false)))
  act(() => app.update(prompt(true)))

  const shown = ['track', '触发_打卡提醒推送权限弹窗', { 来源 }]
  expect(phone.events).toEqual([shown, ['track', `点击_打卡提醒推送权限弹窗_${button}`, { 来源 }], shown])
  expect(phone.opened).toEqual(opened)
})
