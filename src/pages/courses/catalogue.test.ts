import type { CourseCatalogue, TrialCatalogue } from '@/core/api'
import { emptyLesson, readPackCatalogue, readTrialCatalogue } from './catalogue'
import { avatarBatch, completionOn, groupSizeOf, indexOfDay, lengthText } from './lessonRules'

const video = { _id: { $oid: 'v1' }, name: '凑整', url: '/a.mp4' }
const lesson = (fields: object = {}) => ({ course_name: 'A', study_date: '2023-10-09', video_obj: video, ...fields })
const readPack = (response: object) => readPackCatalogue(response as CourseCatalogue, 5)
const readTrial = (response: object, now?: number) => readTrialCatalogue(response as TrialCatalogue, now)

describe('a trial course', () => {
  const start = Date.parse('2023-01-01T23:30:00+08:00')
  const DAY = 86_400_000
  const response = (count: number) => ({
    start_time: start / 1000,
    rcds: Array.from({ length: count }, () => lesson({ video_obj: JSON.stringify(video) })),
  })

  test('has one lesson a day, and opens at today’s', () => {
    const { lessons } = readTrial(response(3))
    expect(lessons.map(({ unlockTime }) => unlockTime)).toEqual(['1.1', '1.2', '1.3'])
    expect(['1.3', '1.4'].map((today) => indexOfDay(lessons, today))).toEqual([2, 0])
  })

  test.each([
    [1, start, true],
    [3, start + 2 * DAY - 1, false],
    [3, start + 2 * DAY, true],
  ])('of %i lessons is over at %i: %s', (count, now, isOver) => {
    expect(readTrial(response(count), now).isOver).toBe(isOver)
  })

  test('without a start has no dates and is not over', () => {
    expect(readTrial({ rcds: [lesson()] })).toMatchObject({ isOver: false, lessons: [{ unlockTime: '' }] })
  })
})

test('a pack is read from a list or from the response itself, which is left unchanged', () => {
  const pack = { course_pack_id: 7, course_pack_name: '巧算', rcds: [lesson()] }
  const before = JSON.stringify(pack)
  for (const response of [{ course_packs: [pack] }, pack]) {
    expect(readPack({ ...response, student_id: 3 })).toMatchObject({
      student_id: 3,
      pack: { course_id: 7, course_name: '巧算' },
      lessons: [{ unlockTime: '10.9', video_obj: { url: expect.stringMatching(/\/a\.mp4\?sign=\w{32}&t=5$/) } }],
    })
  }
  expect(JSON.stringify(pack)).toBe(before)
})

test.each([
  ['an empty list of packs', { course_packs: [] }],
  ['no lessons', { course_pack_id: 7 }],
  ['a lesson without its date', { rcds: [lesson(), lesson({ study_date: undefined })] }],
])('a response with %s fails the load', (_, response) => {
  expect(() => readPack(response)).toThrow()
})

test.each([{ ...video, url: undefined }, { ...video, url: [] }, { ...video, url: '' }, '{"name":', undefined])(
  'a lesson with the video %j keeps its place, and only it has no address',
  (video_obj) => {
    const response = { start_time: 1, rcds: [lesson(), lesson({ video_obj }), lesson()] }
    for (const { lessons } of [readPack(response), readTrial(response)]) {
      expect(lessons.map((one) => Boolean(one.video_obj.url))).toEqual([true, false, true])
    }
  },
)

test('a group has its first lesson’s named tags, and a topic that comes twice counts its first run', () => {
  const tags = [{ name: '凑整法', type: 4 }]
  const rcds = [lesson({ tags: [...tags, { name: '' }, null] }), lesson(), lesson({ course_name: 'B' }), lesson()]
  const { lessons, syllabusList } = readPack({ rcds })
  expect(syllabusList.map((group) => group.tags)).toEqual([tags, [], []])
  expect(lessons.map((one) => groupSizeOf(syllabusList, one))).toEqual([2, 2, 1, 2])
})

test.each([
  [true, true, '1.1', '全完成'],
  [true, false, '1.1', '视频'],
  [false, true, '1.1', '练习'],
  [false, false, '1.1', '未完成'],
  [true, true, '1.2', undefined],
])('video done %s, practice done %s, on %s counts as %s', (is_zsd_finish, is_question_finish, today, state) => {
  expect(completionOn([{ ...emptyLesson, unlockTime: '1.1', is_zsd_finish, is_question_finish }], today)).toBe(state)
})

test('lengths are read out in minutes and seconds', () => {
  expect(['08:05', '45', ''].map(lengthText)).toEqual(['08分05秒', '45秒', ''])
})

test.each([
  ['abc', 1, 'bcabcab'],
  ['0123456789', 2, '4567890'],
  ['', 0, ''],
])('of the avatars "%s", batch %i is "%s"', (avatars, batch, shown) => {
  expect(avatarBatch([...avatars], batch).join('')).toBe(shown)
})
