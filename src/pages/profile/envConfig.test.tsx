/*
 * Drives the environment screen through its rendered switches and compares what they show with the
 * store, the base URL, the saved values and the AES key. open() mounts the screen and returns two
 * helpers, lit for reading and turn for tapping. Both tests share the module-level store and
 * secrets, so each reads the key afresh before it taps.
 */
import { Pressable } from 'react-native'
import { act } from 'react-test-renderer'
import { baseURLList, baseURLObj } from '@/core/session/client'
import { secretValues } from '@/core/session/secrets'
import { loadOr } from '@/core/storage'
import { selectSiteEnv, store } from '@/core/store'
import { openScreens } from '@/testing/openScreens'
import EnvConfigPage from './envConfig'

const STAGING = 'https://staging.example.test/api/v3/'

function open() {
  jest.replaceProperty(baseURLList, 'staging', STAGING)
  const app = openScreens(['envConfig'], { envConfig: EnvConfigPage })
  // Searched again on each call, because the props found before a tap go stale once the screen
  // renders again.
  const switches = () => app.root.findAllByType(Pressable).map(({ props }) => props)
  return {
    lit: () => switches().flatMap((one) => (one['aria-checked'] ? one['aria-label'] : [])),
    turn: (label: string) =>
      act(async () =>
        switches()
          .find((one) => one['aria-label'] === label)
          ?.onPress(),
      ),
  }
}

afterEach(() => jest.restoreAllMocks())

test('a switch moves the clients and renews the key; turned off, it only goes dark', async () => {
  const page = open()
  const oldKey = secretValues.aesKey
  expect(page.lit()).toEqual(['正式环境：'])

  await page.turn('预发布环境：')
  expect(page.lit()).toEqual(['预发布环境：'])
  expect(selectSiteEnv(store.getState())).toBe('staging')
  expect(secretValues.aesKey).not.toBe(oldKey)

  await page.turn('预发布环境：')
  // Turning the lit switch off leaves no environment selected: selectSiteEnv answers 'product',
  // while the base URL and both saved values still point to staging.
  expect(page.lit()).toEqual([])
  expect(selectSiteEnv(store.getState())).toBe('product')
  expect([baseURLObj.baseURL, await loadOr('baseUrl', ''), await loadOr('env', '')]).toEqual([
    STAGING,
    STAGING,
    'staging',
  ])
})

test('the key stays when the choice cannot be saved', async () => {
  const page = open()
  const oldKey = secretValues.aesKey
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('no room')
  })
  await page.turn('测试环境：')
  expect(page.lit()).toEqual(['测试环境：'])
  expect(secretValues.aesKey).toBe(oldKey)
})
