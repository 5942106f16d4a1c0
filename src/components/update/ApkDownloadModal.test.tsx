import { isStored, loadOr, storage } from '@/core/storage'
import { setUpdateInstallVersion, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { ApkDownloadModal } from './ApkDownloadModal'

const FILE = '/storage/emulated/0/Android/data/com.zornelapp/files/zornelapp.apk'
const onHide = jest.fn()
let download: jest.SpyInstance

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  onHide.mockClear()
  download = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('x'.repeat(1000)))
  store.dispatch(setUpdateInstallVersion('8.0'))
  await storage.save({ key: 'UPDATEVERSION', data: '7.9', expires: null })
})
afterEach(() => jest.restoreAllMocks())

test('a completed download is installed, and reused the next time', async () => {
  await draw(<ApkDownloadModal show onHide={onHide} />)
  await pass(1000)
  // If the app is killed now, the partial file must not be taken for the previously downloaded version.
  expect(await isStored('UPDATEVERSION')).toBe(false)
  await pass(1000)
  expect(phone.files.installed).toEqual([FILE])
  expect(await loadOr('UPDATEVERSION', '')).toBe('8.0')
  expect(onHide).toHaveBeenCalledTimes(1)

  await draw(<ApkDownloadModal show onHide={onHide} />)
  expect(phone.files.installed).toEqual([FILE, FILE])
  expect(download).toHaveBeenCalledTimes(1)

  phone.files.stored = {}
  await draw(<ApkDownloadModal show onHide={onHide} />)
  await pass(2000)
  expect(download).toHaveBeenCalledTimes(2)
  expect(phone.files.installed).toHaveLength(3)
})

test.each(['cut off', 'refused', 'no network'] as const)('a download that is %s installs nothing', async (ending) => {
  phone.files.nextDownload = ending
  await draw(<ApkDownloadModal show onHide={onHide} />)
  await pass(2000)
  expect(phone.files.installed).toEqual([])
  expect(await isStored('UPDATEVERSION')).toBe(false)
  expect(shownText()).toContain('更新失败')
  expect(onHide).not.toHaveBeenCalled()

  await press('重试')
  await pass(2000)
  expect(phone.files.installed).toEqual([FILE])
})

test('after a failure the user can leave it', async () => {
  phone.files.nextDownload = 'no network'
  await draw(<ApkDownloadModal show onHide={onHide} />)
  await press('关闭')
  expect(onHide).toHaveBeenCalledTimes(1)
})
