import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { act } from 'react-test-renderer'
import { openScreens, topScreen } from '@/testing/openScreens'
import { entryNavigateFn, navigationRef, type RouteName, setParams } from '.'

/** The tab switches requested through the top route's params, in order. */
let tabs: unknown[]

/** Watches the top route's params as the root tab page does. */
function Index() {
  const navigation = useNavigation()
  useEffect(
    () =>
      navigation.addListener('state', () => {
        const { tabPage, desc } = (navigationRef.getCurrentRoute()?.params ?? {}) as Record<string, unknown>
        if (tabPage) tabs.push([tabPage, desc])
      }),
    [navigation],
  )
  return null
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

function follow(entry: string, from: RouteName[], params: Record<string, unknown> = {}) {
  openScreens(from, { index: Index })
  act(() => entryNavigateFn(entry, { setParams }, params))
  pass(0)
}

beforeEach(() => {
  jest.useFakeTimers()
  tabs = []
})
afterEach(() => pass(500))

test.each([
  ['home', 'home', undefined],
  ['Tab-home', 'home', undefined],
  ['STARCENTER', 'StarCenter', undefined],
  ['Tab-StarCenter', 'StarCenter', undefined],
  ['userPage', 'UserPage', undefined],
  ['gameBox', 'gameCenter', undefined],
  ['gameCenter', 'gameCenter', undefined],
  ['opengame-question', 'gameCenter', 'question'],
  ['OpenGame-Race-2', 'gameCenter', 'Race'],
])('%s switches to the root tab %s, game %s', (entry, tab, game) => {
  follow(entry, ['index', 'noticeCenter', 'noticeDetail'])
  expect(tabs).toEqual([[tab, game]])
  expect(topScreen()).toEqual(['index', { source: '通知详情页' }])

  // The same works from the root tab page itself, which stays open.
  follow(entry, ['index'])
  expect(tabs).toHaveLength(2)
})

test.each([
  ['membership', 'payCenter'],
  ['paycenter', 'payCenter'],
  ['Tab-unitlist', 'unitListNew'],
  ['Tab-unitListNew', 'unitListNew'],
  ['starRule', 'starRule'],
])('%s opens the route %s', (entry, route) => {
  follow(entry, ['index'], { id: 7 })
  expect(topScreen()).toEqual([route, { id: 7, source: '根目录页' }])
  expect(tabs).toEqual([])
})

test.each(['planWrongNote', 'constructor', 'Tab-', ''])('%j leads nowhere', (entry) => {
  follow(entry, ['index', 'taskCenter'])
  expect(topScreen()).toEqual(['taskCenter', {}])
  expect(tabs).toEqual([])
})

test("the caller's own source stays", () => {
  follow('taskCenter', ['index'], { source: '推送' })
  expect(topScreen()).toEqual(['taskCenter', { source: '推送' }])
})
