import { checkPushPermission, requestPushPermission } from './notifications'
import * as system from './os'
import { phone } from './phone'

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['android' as const, undefined, []],
  ['ios' as const, { status: 'granted' }, [['alert', 'sound']]],
])('on %s the user is asked for %j', async (os, answer, asked) => {
  jest.replaceProperty(system, 'os', os)
  const kinds: string[][] = []
  phone.modules.Notifications = { request: async (wanted: string[]) => kinds.push(wanted) && { status: 'granted' } }
  expect(await requestPushPermission()).toEqual(answer)
  expect(kinds).toEqual(asked)
})

test('the permission status comes from the phone; a host without the module grants none', async () => {
  expect(await checkPushPermission()).toEqual({ status: 'granted' })
  phone.notifications = 'denied'
  expect(await checkPushPermission()).toEqual({ status: 'denied' })
  phone.modules.Notifications = undefined
  expect((await checkPushPermission()).status).not.toBe('granted')
})
