/*
 * Checks how lessons become a syllabus: their grouping by topic, the choice of a video address and
 * the reading of video records.
 */
import type { CourseLesson } from '@/core/api'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { syllabusOf, videoAddress } from './syllabus'

afterEach(() => {
  jest.restoreAllMocks()
  phone.reset()
})

const lesson = (course_name: string, video_obj: unknown = '{}') => ({ course_name, video_obj }) as CourseLesson

// Only the latest group is compared, so the last A starts a group of its own instead of joining
// the first.
test('lessons of one topic that follow each other make a group', () => {
  const groups = syllabusOf(['A', 'A', 'B', 'A'].map((name) => lesson(name)))
  expect(groups.map(({ course_name, rcds }) => [course_name, rcds.length])).toEqual([
    ['A', 2],
    ['B', 1],
    ['A', 1],
  ])
  expect(syllabusOf(undefined)).toEqual([])
})

const list = ['/a.m3u8', '/a.mp4']

// The brand match is case-sensitive, hence the lower-case row that gets the first address. A phone
// that prefers mp4 still falls back to the first usable address, and a bare string counts as a
// list of one.
test.each([
  ['ios', 'Apple', list, '/a.mp4'],
  ['android', 'Xiaomi', list, '/a.mp4'],
  ['android', 'Redmi Note', list, '/a.mp4'],
  ['android', 'xiaomi', list, '/a.m3u8'],
  ['android', 'Xiaomi', ['/a.m3u8'], '/a.m3u8'],
  ['ios', 'Apple', [null, '', '/a.m3u8'], '/a.m3u8'],
  ['android', 'Honor', [], undefined],
  ['ios', 'Apple', '/a.m3u8', '/a.m3u8'],
] as const)('%s by %s plays of %j: %s', (os, brand, url, played) => {
  jest.replaceProperty(system, 'os', os)
  phone.brand = brand
  expect(videoAddress(url as unknown as string[])).toBe(played)
})

// A string is parsed and its list of addresses reduced to one. Broken JSON and a parsed null both
// give undefined, while a record that is already an object passes through as it is.
test.each([
  [JSON.stringify({ name: '凑整', url: list }), { name: '凑整', url: '/a.m3u8' }],
  ['{"name":', undefined],
  ['null', undefined],
  [
    { name: '凑整', url: '/a.mp4' },
    { name: '凑整', url: '/a.mp4' },
  ],
])('the video record %j is read as %j', (record, video) => {
  expect(syllabusOf([lesson('A', record)])[0]?.rcds[0]?.video_obj).toEqual(video)
})
