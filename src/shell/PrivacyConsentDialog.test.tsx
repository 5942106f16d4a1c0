import * as scaling from '@/core/style/scaling'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { PrivacyConsentDialog } from './PrivacyConsentDialog'

const PAGE = 'http://localhost:8100/declaration/privacy-proto-1009.html'
const onAgreePress = jest.fn()

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(window, 'open').mockReturnValue(null)
  phone.reset()
})
afterEach(() => jest.restoreAllMocks())

test.each([
  ['android', false, 'official', 'app'],
  ['android', true, 'official', 'app'],
  ['android', false, 'dovrel', 'app'],
  ['android', true, 'dovrel', 'browser'],
  ['ios', false, 'official', 'browser'],
] as const)('on %s, tablet layout %s, channel %s, agreements open in the %s', async (os, isHd, channel, where) => {
  jest.replaceProperty(system, 'os', os)
  jest.replaceProperty(scaling, 'IS_HD', isHd)
  phone.channel = channel
  await draw(<PrivacyConsentDialog dialogShow onAgreePress={onAgreePress} />)
  await press('《隐私政策》、')
  expect(phone.opened).toEqual(where === 'browser' ? [PAGE] : [])
  expect(shownText().startsWith(where === 'browser' ? '协议与政策' : '隐私政策')).toBe(true)
})

test('a link does nothing where the channel is unknown; refusing leaves the app', async () => {
  phone.modules.AppChannel = { getAppChannel: () => Promise.reject(new Error('no channel')) }
  await draw(<PrivacyConsentDialog dialogShow onAgreePress={onAgreePress} />)
  await press('《使用协议》、')
  expect(shownText().startsWith('协议与政策')).toBe(true)
  await press('不同意并退出App')
  expect(phone.hasExited).toBe(true)
  expect(onAgreePress).not.toHaveBeenCalled()
})
