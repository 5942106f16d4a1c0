import { atStart, lookAfter, paddingOf, statusBarOf, trialParams } from './rules'

const insets = { top: 44, bottom: 34, left: 0, right: 0 }
const after = (...messages: [type: string, params?: unknown][]) =>
  messages.reduce((look, [type, params]) => lookAfter(look, { type, params }), atStart)

const white = { statusBarBgColor: '#fff', statusBarStyle: 'dark-content' }

test.each([
  ['a page that asks for nothing', after(), true, [false, '#000000', 'light-content'], [44, 34]],
  ['one without the header', after(['setHeaderShow', false]), false, [false, '#000000', 'light-content'], [44, 34]],
  [
    'one that brings it back',
    after(['setHeaderShow', 0], ['setHeaderShow', 1]),
    true,
    [false, '#000000', 'light-content'],
    [44, 34],
  ],
  [
    'a colour below the status bar',
    after(['changeHeaderStyle', white]),
    true,
    [false, '#000000', 'dark-content'],
    [44, 34],
  ],
  [
    'a page up to the upper edge',
    after(['changeHeaderStyle', white], ['changeSafeArea', ['bottom']]),
    true,
    [true, '#fff', 'dark-content'],
    [0, 34],
  ],
  ['one up to both edges', after(['changeSafeArea', []]), true, [true, 'rgba(0,0,0,0)', 'light-content'], [0, 0]],
  [
    'messages that say nothing',
    after(['changeSafeArea'], ['changeHeaderStyle']),
    true,
    [false, '#000000', 'light-content'],
    [44, 34],
  ],
])('%s', (_, look, hasHeader, [translucent, statusColor, barStyle], [paddingTop, paddingBottom]) => {
  expect(look.hasHeader).toBe(hasHeader)
  expect(statusBarOf(look)).toEqual({ translucent, statusColor, barStyle })
  expect(paddingOf(look, insets, 0)).toMatchObject({ paddingTop, paddingBottom })
})

test('nothing lies under the soft keys', () => {
  expect(paddingOf(after(['changeSafeArea', []]), { ...insets, bottom: 0 }, 48).paddingBottom).toBe(48)
})

test.each([
  [true, '上课入口'],
  [undefined, '体验课推荐位'],
])('a trial course, joined %s, is opened from %s', (is_join, entrance) => {
  expect(trialParams({ is_join, start_time: 1_700_000_000 })).toMatchObject({
    入口类型: entrance,
    start_time: 1_700_000_000_000,
  })
})
