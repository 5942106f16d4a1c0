import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { storePage } from './storeLinks'

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['android', 'HONOR', 'appmarket://details?id=com.zornelapp'],
  ['android', 'Redmi', 'mimarket://details?id=com.zornelapp'],
  ['android', 'OPPO', 'oppomarket://details?packagename=com.zornelapp'],
  ['android', 'vivo', 'vivomarket://details?id=com.zornelapp'],
  ['android', 'DOVRL', 'http://localhost:8100/o/simple.jsp?pkgname=com.zornelapp'],
  ['ios', 'Apple', 'itms-apps://localhost/cn/app/id0000000000'],
] as const)('on %s, a %s finds the app at %s', (os, brand, page) => {
  jest.replaceProperty(system, 'os', os)
  phone.brand = brand
  expect(storePage()).toBe(page)
})
