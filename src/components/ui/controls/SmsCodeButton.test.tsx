import { act } from 'react-test-renderer'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { SmsCodeButton, useSmsCode } from './SmsCodeButton'

const send = jest.fn(async () => {})
const onReturn = jest.fn()
let sms: ReturnType<typeof useSmsCode>

function Form({ number }: { number: string }) {
  sms = useSmsCode(number, onReturn)
  return <SmsCodeButton sms={sms} text="获取验证码" color="#00A2FF" onPress={() => sms.request(send).catch(() => {})} />
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  phone.reset()
})

/** Backgrounds the app for `ms` without running timers. */
async function leaveFor(ms: number) {
  phone.background()
  jest.setSystemTime(Date.now() + ms)
  await act(async () => phone.foreground())
}

test('a code starts a countdown of a minute, after which another one can be sent', async () => {
  await draw(<Form number="13900000000" />)
  await press('获取验证码')
  expect(shownText()).toBe('60S')
  await pass(59_000)
  expect(shownText()).toBe('1S')
  await pass(1000)
  await press('重新获取')
  expect(shownText()).toBe('60S')
  expect(send).toHaveBeenCalledTimes(2)
})

test('a failed code request can be retried at once', async () => {
  send.mockRejectedValueOnce(new Error('网络不可用'))
  await draw(<Form number="13900000000" />)
  await press('获取验证码')
  expect(shownText()).toBe('重新获取')
})

test('the countdown includes time spent in the background', async () => {
  await draw(<Form number="13900000000" />)
  await leaveFor(1000)
  expect(shownText()).toBe('获取验证码')
  await press('获取验证码')
  await leaveFor(20_000)
  expect(shownText()).toBe('40S')
  expect(onReturn).toHaveBeenCalledTimes(1)

  act(() => sms.startAnew())
  expect(shownText()).toBe('获取验证码')
  await leaveFor(10_000)
  expect(shownText()).toBe('30S')
  await leaveFor(40_000)
  expect(shownText()).toBe('重新获取')
  expect(onReturn).toHaveBeenCalledTimes(2)
})
