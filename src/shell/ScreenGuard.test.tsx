import { phone } from '@/platform/phone'
import { draw, shownText } from '@/testing/onScreen'
import { ScreenGuard } from './ScreenGuard'

test('a screen that can not be drawn is reported, and takes nothing else with it', async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockReturnValue()
  const Broken = () => {
    throw new Error('broken')
  }
  await draw(
    <>
      <ScreenGuard>
        <Broken />
      </ScreenGuard>
      <ScreenGuard>首页</ScreenGuard>
    </>,
  )
  expect(shownText()).toBe('出了一点问题首页')
  expect(phone.crashReports).toMatchObject([{ error: { message: 'broken' }, level: 'fatal' }])
})
