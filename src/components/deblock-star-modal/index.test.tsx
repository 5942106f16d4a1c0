import * as login from '@/core/session/goLogin'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { DeblockStarModal } from '.'

let goLogin: jest.SpyInstance

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  goLogin = jest.spyOn(login, 'goLogin').mockResolvedValue()
})
afterEach(() => jest.restoreAllMocks())

const tips = '登录解锁更多有趣体验'

test.each([
  [{ isLoginTips: true, tips }, tips, tips, ['1313', '暂不登录'], ['1312', '去登录']],
  [{ isLoginTips: true }, '登录解锁更多免费体验', '解锁更多免费体验', ['1313', '暂不登录'], ['1312', '去登录']],
  [{ tips }, '登录查看更多奖品！', '查看更多奖品', ['15101', '暂不解锁'], ['15100', '解锁']],
])('with %j it shows "%s" and tracks the matching events', async (variant, text, subject, cancelled, agreed) => {
  const from = '练习报告页'
  const cancelHandle = jest.fn(() => phone.events.push(['closed']))
  await draw(<DeblockStarModal isShow from={from} cancelHandle={cancelHandle} {...variant} />)
  expect(shownText()).toBe(`${text}取消马上登录`)

  await press('取消')
  expect(goLogin).not.toHaveBeenCalled()
  await press('马上登录')
  expect(goLogin).toHaveBeenCalledWith(from)
  const track = (event: string) => ['track', event, { 来源: from }]
  expect(phone.events).toEqual([
    track(`触发_${subject}弹窗`),
    ['closed'],
    ['onEventWithAttributes', ...cancelled, { page: from }],
    track(`点击_${subject}弹窗_取消`),
    ['closed'],
    ['onEventWithAttributes', ...agreed, { page: from }],
    track(`点击_${subject}弹窗_马上登录`),
  ])
})
