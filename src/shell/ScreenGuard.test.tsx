import { useState } from 'react'
import { Text } from 'react-native'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { RenderGuard } from '@/components/ui/RenderGuard'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import { ScreenGuard } from './ScreenGuard'

let isBroken: boolean
const Content = () => {
  if (isBroken) throw new Error('broken')
  return <Text testID="content">内容</Text>
}
const Page = () => (
  <ScreenGuard>
    <Content />
  </ScreenGuard>
)
const buttonOf = (app: ReactTestRenderer) => app.root.findByType(PillButton).props
const report = { error: { message: 'broken' }, level: 'fatal' }

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockReturnValue()
  phone.reset()
  isBroken = true
})

test('a screen that fails to render is reported and offers the way back', () => {
  const app = openScreens(['index', 'webContent'], { webContent: Page })
  expect(phone.crashReports).toMatchObject([report])
  expect(buttonOf(app).text).toBe('返回')
  act(() => buttonOf(app).onPress())
  expect(topScreen()[0]).toBe('index')
})

test('the lowest screen offers a retry, even if it failed under another one', () => {
  const app = openScreens(['index', 'webContent'], { index: Page })
  expect(buttonOf(app).text).toBe('重试')
  isBroken = false
  act(() => buttonOf(app).onPress())
  expect(app.root.findAllByProps({ testID: 'content' })).not.toHaveLength(0)
})

test('a pop-up that fails to render is reported, closes, and can be opened again', async () => {
  const Owner = () => {
    const [isOpen, setIsOpen] = useState(false)
    return (
      <>
        <PillButton text="打开" onPress={() => setIsOpen(true)} />
        <DialogCard isVisible={isOpen} onClose={() => setIsOpen(false)}>
          <Content />
        </DialogCard>
      </>
    )
  }
  await draw(<Owner />)
  await press('打开')
  expect(shownText()).toBe('打开')
  expect(phone.crashReports).toMatchObject([report])

  isBroken = false
  await press('打开')
  expect(shownText()).toBe('打开内容')
})

test('a layer that keeps failing is restarted a limited number of times', async () => {
  await draw(
    <>
      <Text>首页</Text>
      <RenderGuard restarts={2}>
        <Content />
      </RenderGuard>
    </>,
  )
  expect(shownText()).toBe('首页')
  expect(phone.crashReports).toHaveLength(3)
})
