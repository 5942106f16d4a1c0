import { act } from 'react-test-renderer'
import { setCheckedVersion, setNextUpdateVersion, setNotNewVersion, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { HotUpdateDialog } from './HotUpdateDialog'

const setFlags = (notNewVersion: boolean, postponed: boolean, checked: boolean) =>
  act(async () => {
    store.dispatch(setNotNewVersion(notNewVersion))
    store.dispatch(setNextUpdateVersion(postponed))
    store.dispatch(setCheckedVersion(checked))
  })
const endStoreCheck = ({ postponed = false } = {}) => setFlags(!postponed, postponed, true)
const calls = () => phone.update.calls.map(([name]) => name)

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  await setFlags(false, false, false)
  phone.update.offer = { metaInfo: '{}' }
})
afterEach(() => jest.restoreAllMocks())

test('an update is offered after the store check, downloaded, and applied at the next start', async () => {
  await draw(<HotUpdateDialog />)
  expect(calls()).toEqual([])
  await endStoreCheck()
  await press('立刻升级')
  await pass(1000)
  expect(shownText()).toBe('下载中50%1.50MB/3.00MB')
  await pass(1000)
  expect(shownText()).toContain('重启APP即可完成更新！')
  await press('稍后重启')
  expect(shownText()).toBe('')
  expect(phone.update.calls.slice(1)).toEqual([
    ['download', phone.update.offer],
    ['switchLater', 'sandbox-hash'],
  ])
})

test.each([
  ['asks nobody, it is there when it is ready', '{"slient":1}', false, '立即重启', ['check', 'download']],
  ['comes while the store update is postponed', '{}', true, '', ['check', 'download', 'switchLater']],
  ['has a note that nobody can read', 'slient', false, '', ['check']],
  ['has no note', undefined, false, '', ['check']],
])('an update that %s', async (_, metaInfo, postponed, text, expected) => {
  phone.update.offer = { metaInfo }
  await draw(<HotUpdateDialog />)
  await endStoreCheck({ postponed })
  expect(shownText()).toBe('')
  await pass(2000)
  expect(shownText()).toContain(text)
  expect(shownText() === '').toBe(text === '')
  expect(calls()).toEqual(expected)
})

test('a download that breaks off closes the dialog', async () => {
  phone.update.willBreakOff = true
  await draw(<HotUpdateDialog />)
  await endStoreCheck()
  await press('立刻升级')
  await pass(2000)
  expect(shownText()).toBe('')
})

test('a newly applied update is confirmed, and a failed one is reported', async () => {
  const alert = jest.spyOn(window, 'alert').mockReturnValue()
  phone.update.offer = { upToDate: true }
  phone.update.isFirstTime = true
  await draw(<HotUpdateDialog />)
  await endStoreCheck()
  expect(calls()).toEqual(['markSuccess', 'check'])
  expect(alert).not.toHaveBeenCalled()

  Object.assign(phone.update, { isFirstTime: false, isRolledBack: true })
  await draw(<HotUpdateDialog />)
  expect(alert.mock.calls).toEqual([['抱歉\n\n刚刚更新遭遇错误，已为您恢复到更新前版本']])
})
