import { pathSegment } from './webAddress'

test.each([
  ['凑十法', '/check/%E5%87%91%E5%8D%81%E6%B3%95'],
  ['../../x', '/check/..%2F..%2Fx'],
  ['..\\x', '/check/..%5Cx'],
  ['..', '/check/'],
  ['%2e%2e', '/check/%252e%252e'],
  ['.\t.', '/check/.%09.'],
  ['a?b#c', '/check/a%3Fb%23c'],
])('%j stays one segment: %s', (value, path) => {
  const { pathname, search } = new URL(`https://own.cn/check/${pathSegment(value)}?token=t`)
  expect([pathname, search]).toEqual([path, '?token=t'])
})
