/*
 * Drives the analytics address page from outside: a case sets or clears one storage key, mounts
 * the page, works its controls and reads the key back. `open` returns a handle whose functions
 * look the elements up again on every call, so they see the latest render. The toast mock is
 * registered once for the whole run and therefore has its calls cleared before each case.
 */
import { Pressable, TextInput } from 'react-native'
import { act } from 'react-test-renderer'
import { collectors } from '@/analytics/sensors'
import { showToast } from '@/core/ports/toast'
import * as settings from '@/core/settings'
import { loadOr, storage } from '@/core/storage'
import { openScreens } from '@/testing/openScreens'
import SensorsSettingPage from './sensorsSetting'

const key = 'sensorsUrl'
const { collectorAppKey } = settings.settings
const typed = 'http://10.0.0.7:8091/sa1?appid=1&appkey=2'
const toast = jest.fn((_text: string) => () => {})
showToast.is(toast)

async function open(stored?: string) {
  // A removed key makes the page fall back to its build's own address, which is what the
  // `undefined` rows rely on.
  if (stored === undefined) await storage.remove({ key })
  else await storage.save({ key, data: stored, expires: null })
  const app = openScreens(['sensorsSetting'], { sensorsSetting: SensorsSettingPage })
  // Lets the page's load from storage settle. Without it the field would still hold its initial
  // empty text.
  await act(async () => {})
  const one = (role: string) =>
    app?.root.findAllByType(Pressable).findLast(({ props }) => props.role === role)?.props ?? {}
  return {
    field: () => app?.root.findByType(TextInput).props.value,
    isProduct: () => one('switch')['aria-checked'],
    type: (text: string) => act(() => app?.root.findByType(TextInput).props.onChangeText(text)),
    confirm: () => act(async () => one('button').onPress()),
    turn: () => act(async () => one('switch').onPress()),
  }
}

beforeEach(() => toast.mockClear())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['test' as const, undefined, collectors.test, false],
  ['product' as const, undefined, collectors.product, true],
  ['test' as const, collectors.product, collectors.product, true],
  ['product' as const, typed, typed, false],
])('a %s build with %s stored shows the address without the key', async (build, stored, address, isProduct) => {
  // Must come before `open`, because the page reads `BUILD_ENV` while rendering and in its first
  // effect.
  jest.replaceProperty(settings, 'BUILD_ENV', build)
  const page = await open(stored)
  expect(page.field()).toBe(address.replace(collectorAppKey, '********'))
  expect(page.isProduct()).toBe(isProduct)
  await page.confirm()
  expect(await loadOr(key, '')).toBe(address)
})

test('the switch saves at once', async () => {
  const page = await open(typed)
  // The typed address leaves the switch off, so the first turn selects product and the second
  // test.
  for (const address of [collectors.product, collectors.test]) {
    await page.turn()
    expect(await loadOr(key, '')).toBe(address)
    expect(page.field()).toBe(address.replace(collectorAppKey, '********'))
  }
  expect(toast).toHaveBeenCalledTimes(2)
})

test('a typed address is saved as it is, an empty one never', async () => {
  const page = await open(typed)
  page.type('')
  await page.confirm()
  expect(await loadOr(key, '')).toBe(typed)
  // Two spaces are not an empty string, so they are saved untrimmed and bring the second toast.
  page.type('  ')
  await page.confirm()
  expect(await loadOr(key, '')).toBe('  ')
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['初始化地址不可为空!', '设置成功,重启app后生效!'])
})

test('an address that could not be saved is not reported as saved', async () => {
  const page = await open(typed)
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('no room')
  })
  page.type('http://10.0.0.8')
  await page.confirm()
  expect(toast).not.toHaveBeenCalled()
})
