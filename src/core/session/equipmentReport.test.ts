import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { post } from './client'
import { deviceRecord } from './deviceRecord'
import { equipmentReport } from './equipmentReport'

jest.mock('./client', () => ({ post: jest.fn(async () => ({})) }))

const fails = async () => {
  throw new Error('refused')
}

function become(values: Partial<typeof phone>) {
  Object.assign(phone, values)
  jest.replaceProperty(system, 'os', phone.os)
}

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

const android = { os: 0, pkg: 'com.zornelapp', model: 'Tavrin One', oaid: 'browser-oaid', idfa: '' }

test.each([
  ['an ordinary phone', {}, { ...android, imei: '', ad_channel: 0, deviceid: 'browser-phone', app_version: '7.8.1' }],
  [
    'an OPPO with Android 9 and two SIM cards',
    { brand: 'OPPO', systemVersion: '9.1', imei: ['86001', '86002'] },
    { ...android, imei: '86001', ad_channel: 1 },
  ],
  ['a vivo with Android 10', { brand: 'vivo', systemVersion: '10' }, { ...android, imei: '', ad_channel: 3 }],
  ['a Redmi without advertising id', { brand: 'Redmi', oaid: '' }, { ...android, oaid: '', ad_channel: 4 }],
  [
    'an iPhone',
    { os: 'ios' as const, brand: 'Apple', model: 'iPhone 15', systemVersion: '17.5' },
    { os: 1, ad_channel: 2, imei: '', model: 'iPhone 15' },
  ],
])('%s reports its device details', async (_, values, report) => {
  become(values)
  await equipmentReport()
  expect(post).toHaveBeenLastCalledWith('auth/activate/device', expect.objectContaining(report))
})

test.each([
  ['refuses every question', fails],
  ['has none of the modules', undefined],
])('a host that %s still has its device reported, with empty texts', async (_, operation) => {
  become({ systemVersion: '9', getUserAgent: fails, getIpAddress: fails })
  for (const name of Object.keys(phone.modules)) {
    phone.modules[name] = operation && new Proxy({}, { get: () => operation })
  }
  await equipmentReport()
  const nothing = { imei: '', oaid: '', ua: '', ip: '', deviceid: '' }
  expect(post).toHaveBeenLastCalledWith('auth/activate/device', expect.objectContaining(nothing))
})

test('a rejected report throws nothing', async () => {
  jest.mocked(post).mockImplementationOnce(fails)
  await expect(equipmentReport()).resolves.toBeUndefined()
})

test('a login sends the device, its channel and the given device id', async () => {
  const ip = '127.0.0.1'
  expect(await deviceRecord()).toMatchObject({ os: 0, ip, dev_identifier: 'browser-phone', channel: 'official' })
  phone.channel = ''
  expect(await deviceRecord('tablet-7')).toMatchObject({ dev_identifier: 'tablet-7', channel: 'default' })
  become({ os: 'ios' })
  phone.modules.DeviceId = undefined
  expect(await deviceRecord()).toMatchObject({ os: 1, dev_identifier: '', channel: 'ios' })
})
