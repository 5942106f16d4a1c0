import type { CourseCatalogue } from '@/core/api'
import { courseIn, noCourse, videoParams } from './rules'

const pack = { course_pack_id: 7, course_pack_name: '思维课', class_id: 70, is_buy: true }
const course = { ...pack, course_id: 7, course_name: '思维课', is_join: true }

test.each([
  [
    'the first of a list',
    { course_packs: [pack, { ...pack, course_pack_id: 8 }], student_id: 3 },
    { ...course, student_id: 3 },
  ],
  ['the answer itself', { ...pack, student_id: 3 }, { ...course, student_id: 3 }],
  ['none of an empty list', { course_packs: [], student_id: 3 }, undefined],
])('the course is %s', (_, answer, found) => {
  expect(courseIn(answer as CourseCatalogue)).toEqual(found)
})

test('a lesson plays from its signed URL, as a trial of this course', () => {
  const asked = { name: '凑整', url: '/a.mp4', class_id: 1, isTry: false }
  expect(videoParams(asked, course)).toEqual({
    name: '凑整',
    url: expect.stringMatching(/^http:\/\/localhost:8100\/a\.mp4\?sign=\w{32}&t=\d+$/),
    class_id: 70,
    course_id: 7,
    来源: '正式课落地页',
    course_pack_type: '正式课',
    isOfficial: true,
    isTry: true,
  })
  expect([undefined, {}, { name: '凑整' }].map((video) => videoParams(video, noCourse))).toEqual([
    undefined,
    undefined,
    undefined,
  ])
})
