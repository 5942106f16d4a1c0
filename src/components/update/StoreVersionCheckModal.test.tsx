import { homeApi } from '@/core/api'
import { loadOr, storage } from '@/core/storage'
import { setCheckedVersion, setNextUpdateVersion, setNotNewVersion, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { StoreVersionCheckModal } from './StoreVersionCheckModal'

const newest = { version: '8.0', info: ['更多星星'], force_updates_version: '7.0', updates_tips_version: '8.0' }

function answerWith(info: string | Error) {
  jest.spyOn(homeApi, 'getAppVersion').mockImplementation(async () => {
    if (info instanceof Error) throw info
    return { data: { info } } as never
  })
}

const flags = () => {
  const { checkedVersion, notNewVersion, nextUpdateVersion } = store.getState().user
  return { checkedVersion, notNewVersion, nextUpdateVersion }
}
const quiet = { checkedVersion: true, notNewVersion: true, nextUpdateVersion: false }

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(window, 'open').mockReturnValue(null)
  phone.reset()
  phone.version = '7.5'
  await storage.remove({ key: 'NEWVERSION' })
  for (const set of [setCheckedVersion, setNotNewVersion, setNextUpdateVersion]) store.dispatch(set(false))
  answerWith(JSON.stringify({ QQ: newest, VIVO: newest, dovrel: newest }))
})
afterEach(() => jest.restoreAllMocks())

test.each([
  ['the request fails', new Error('no network')],
  ['the table is no JSON', '<html>'],
  ['the table has no row for this store', '{"iOS":{}}'],
])('when %s, the startup check is silent and a manual check shows a message', async (_, answer) => {
  answerWith(answer)
  await draw(<StoreVersionCheckModal />)
  expect(flags()).toEqual(quiet)
  expect(shownText()).toBe('')

  const onHide = jest.fn()
  await draw(<StoreVersionCheckModal fromUserPage onHide={onHide} />)
  expect(shownText()).toBe('检查更新失败，请稍后重试')
  expect(onHide).toHaveBeenCalledTimes(1)
})

test('an update is offered even if its notes are not a list', async () => {
  answerWith(JSON.stringify({ QQ: { ...newest, info: '更多星星' } }))
  await draw(<StoreVersionCheckModal />)
  expect(shownText()).toContain('立刻升级')
})

test('a manual check on the newest version says so', async () => {
  phone.version = '8.0'
  const onHide = jest.fn()
  await draw(<StoreVersionCheckModal fromUserPage onHide={onHide} />)
  expect(shownText()).toBe('已经是最新版')
  expect(onHide).toHaveBeenCalledTimes(1)
  expect(flags()).toEqual(quiet)
})

test('a postponed version is not offered at the next start, but is on a manual check', async () => {
  await draw(<StoreVersionCheckModal />)
  expect(shownText()).toContain('1.更多星星')
  expect(flags().checkedVersion).toBe(false)
  await press('下次再说')
  expect(shownText()).toBe('')
  expect(flags()).toEqual({ checkedVersion: true, notNewVersion: false, nextUpdateVersion: true })

  await draw(<StoreVersionCheckModal />)
  expect(shownText()).toBe('')
  expect(flags().notNewVersion).toBe(true)

  await storage.remove({ key: 'NEWVERSION' })
  await draw(<StoreVersionCheckModal fromUserPage />)
  await press('下次再说')
  expect(await loadOr('NEWVERSION', 'nothing')).toBe('nothing')
})

test('a forced update leads to the store, and its dialog stays', async () => {
  phone.version = '6.9'
  phone.brand = 'vivo'
  await draw(<StoreVersionCheckModal />)
  expect(shownText()).not.toContain('下次再说')
  await press('立刻升级')
  expect(phone.opened).toEqual(['vivomarket://details?id=com.zornelapp'])
  expect(flags().checkedVersion).toBe(true)
  expect(shownText()).toContain('发现新版本啦！')
})

test.each([
  ['a tablet of its maker loads the package', true, '检查更新', 0],
  ['a phone of that maker goes to the web page of a store', false, '发现新版本啦！', 1],
])('%s', async (_, isTablet, text, opened) => {
  Object.assign(phone, { brand: 'DOVRL', isTablet })
  await draw(<StoreVersionCheckModal />)
  await press('立刻升级')
  expect(shownText()).toContain(text)
  expect(phone.opened).toHaveLength(opened)
})
