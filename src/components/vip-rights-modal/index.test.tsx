/*
 * Presses both buttons of the membership modal for several source pages and compares the whole log
 * in `phone.events`. Closing and navigating are written to the same log, so their order among the
 * analytics events is checked too.
 */
import * as navigation from '@/core/navigation/service'
import { setUserInfo, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { VipRightsModal } from '.'

store.dispatch(setUserInfo({ ...store.getState().user.userInfo, term: 5 }))

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
})
afterEach(() => jest.restoreAllMocks())

// The rows cover a page with an analytics name, one without, and no page at all.
test.each([
  ['practise', '巩固列表页', '巩固列表页'],
  ['MockTest', 'MockTest', undefined],
  [undefined, '', ''],
])('opened from %s, it tracks "%s", and "%s" on leaving', async (sourcePage, shownBy, leftBy) => {
  const navigate = jest
    .spyOn(navigation, 'navigate')
    .mockImplementation((...to) => phone.events.push(['opened', ...to]))
  // Only records the call. `show` stays true, so the second button can still be pressed after the
  // first.
  const close = jest.fn(() => phone.events.push(['closed']))
  await draw(<VipRightsModal show sourcePage={sourcePage} onBcakdropPress={close} />)
  expect(shownText()).toContain('开通VIP解锁全年级')

  await press('暂不解锁')
  expect(navigate).not.toHaveBeenCalled()
  await press('去看看')
  const track = (event: string, source?: string) => ['track', event, { 登录状态: '未登录', 来源: source }]
  const old = (id: string, label: string) => ['onEventWithAttributes', id, label, { page: undefined, term: 5 }]
  expect(phone.events).toEqual([
    track('触发_会员权益弹窗', shownBy),
    old('11002', '不解锁'),
    track('点击_会员权益弹窗_暂不解锁', leftBy),
    ['closed'],
    old('11001', '解锁'),
    track('点击_会员权益弹窗_去看看', leftBy),
    ['closed'],
    ['opened', 'payCenter', { sourcePage, source: '提示购买弹窗' }],
  ])
})
