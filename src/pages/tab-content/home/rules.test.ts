import type { HomeBanner, HomeModule, ShortcutEntry, SignInInfo, VideoList } from '@/core/api'
import { bannersFor, giftOfToday, inOrder, mostWatched, shortcutsFor, tilesOf, wantsAttention } from './rules'

const android = { version: '2.10.0', os: 0 } as const
const banner = (banner_id: number, app_version: string, os: number) => ({ banner_id, app_version, os }) as HomeBanner
const entry = (name: string, entrance: number, version: string, os = 3) =>
  ({ name, entrance, version, os }) as ShortcutEntry
const names = (entries: { name: string }[] = []) => entries.map(({ name }) => name)

test('sections are sorted by descending weight, ties in server order', () => {
  const module = (name: string, weight: number): HomeModule => ({ code: 1, name, weight })
  expect(names(inOrder([module('A', 5), module('B', 9), module('C', 5)]))).toEqual(['B', 'A', 'C'])
})

test.each<[string, HomeBanner[], number[] | undefined]>([
  ['for this version', [banner(1, '2.9.9', 3), banner(2, '2.10.1', 3), banner(3, '', 3)], [1, 3]],
  ['for this system', [banner(1, '', 1), banner(2, '', 0), banner(3, '', 3)], [2, 3]],
  ['none of them: the old ones stay', [banner(1, '3.0.0', 3)], undefined],
  ['none at all: the one that the app has', [], [-1]],
])('banners %s', (_, given, shown) => {
  expect(bannersFor(given, android)?.map(({ banner_id }) => banner_id)).toEqual(shown)
})

test.each<[string, ShortcutEntry[], string[] | undefined]>([
  ['the newest', [entry('old', 1, '2.9.9'), entry('new', 1, '2.10.0')], ['new']],
  ['of equal ones the first', [entry('first', 1, '1.0'), entry('second', 1, '1.0')], ['first']],
  ['for this system', [entry('iPhone', 1, '3.0', 1), entry('both', 1, '')], ['both']],
  ['none at all: the old ones stay', [], undefined],
])('a slot shows %s', (_, given, shown) => {
  const entries = shortcutsFor(given, android)
  expect(entries && names(entries)).toEqual(shown)
})

test('the highest slots are the big tiles, and the fifth is not shown', () => {
  const { big, small } = tilesOf([1, 5, 3, 2, 4].map((slot) => entry(String(slot), slot, '')))
  expect([names(big), names(small)]).toEqual([
    ['5', '4'],
    ['3', '2'],
  ])
})

test.each([
  [0, false, true],
  [0, true, false],
  [100, true, true],
  [255, false, false],
])('an offer with status %d, seen before: %s, has a dot: %s', (status, hasSeen, hasDot) => {
  expect(wantsAttention(status, hasSeen)).toBe(hasDot)
})

test.each([
  [1, 0, true],
  [1, 1, false],
  [0, 0, undefined],
])("day %d's gift, claimed %d times, is waiting: %s", (record_days, receive_type, isWaiting) => {
  expect(giftOfToday({ record_days, reward_list: [{ days: 1, receive_type }] } as SignInInfo)).toBe(isWaiting)
})

test('the six videos that are watched most, each with its unit', () => {
  const unit = (unitid: number, videos: string[]) => ({ unitid, videos: videos.map((videoname) => ({ videoname })) })
  const list = { units: [unit(1, ['a', 'b', 'c']), unit(2, ['d', 'e', 'f', 'g'])] } as unknown as VideoList
  const counts = [...'gfedcb'].map((video_name, at) => ({ video_name, views: 9 - at }))
  expect(mostWatched(list, counts)).toMatchObject([
    { videoname: 'g', unitid: 2, views: 9 },
    ...[...'fedcb'].map((videoname) => ({ videoname })),
  ])
})
