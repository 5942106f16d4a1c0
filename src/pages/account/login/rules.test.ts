import { codeProblem, digits, loginProblem, shownMessage } from './rules'

test.each([
  [' 138-0000 0000 ', 11, '13800000000'],
  ['138000000001', 11, '13800000000'],
  ['１２ab3', 6, '3'],
])('typing "%s" into a %d-digit field keeps "%s"', (text, count, kept) => {
  expect(digits(text, count)).toBe(kept)
})

test.each([
  ['', true, '请输入手机号'],
  ['1380000000', true, '手机号格式不正确'],
  ['13800000000', false, '请阅读并同意使用协议及隐私政策'],
  ['13800000000', true, undefined],
])('a code for "%s", agreed %s: %s', (phone, isAgreed, problem) => {
  expect(codeProblem(phone, isAgreed)).toBe(problem)
})

test.each([
  ['13800000000', '', '手机号或验证码不能为空'],
  ['1380000000', '123456', '手机号格式不正确'],
  ['13800000000', '12345', '验证码是六位数字哦'],
  ['13800000000', '123456', undefined],
])('a login with "%s" and "%s": %s', (phone, code, problem) => {
  expect(loginProblem(phone, code)).toBe(problem)
})

test.each([
  ['验证码错误', '验证码错误'],
  ['Internal error', '未知错误,请重启重试'],
  ['', '未知错误,请重启重试'],
])('"%s" is shown as "%s"', (message, shown) => {
  expect(shownMessage(message)).toBe(shown)
})
