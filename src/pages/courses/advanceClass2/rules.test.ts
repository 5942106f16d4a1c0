import { emptyLesson } from '../catalogue'
import { badgesOf, headlineLayout, indexOfVideo, learningGainsOf, suitInfoOf } from './rules'

const withVideo = (video: object) => ({ ...emptyLesson, video_obj: { ...emptyLesson.video_obj, ...video } })

test.each([
  [1990, 4, 19.9, 160],
  [2900, 7, 29, 280],
  [undefined, 8, undefined, 300],
])('%s fen and a group of %i cost %s yuan or %i coins', (price, size, single_price, coinNum) => {
  expect(suitInfoOf({ price }, size)).toEqual({ single_price, coinNum })
})

test('the page opens at the asked video, or else at the first', () => {
  const lessons = ['a', '', 'c'].map(($oid) => withVideo({ _id: { $oid } }))
  expect(['c', 'x', '', undefined].map((id) => indexOfVideo(lessons, id))).toEqual([2, 0, 0, 0])
})

test('a chip’s badges tell of unclaimed points and of the last lesson', () => {
  const lesson = withVideo({ _id: { $oid: 'a' } })
  const rewards = (is_received: boolean) => ({
    video: { points: 1, is_received: true },
    question: { points: 2, is_received },
  })
  expect(badgesOf({ ...lesson, rewards: rewards(false) }, 'a')).toEqual(['积分待领取', '上次学到这'])
  expect(badgesOf({ ...lesson, rewards: rewards(true) }, 'b')).toEqual([])
  expect(badgesOf(emptyLesson, '')).toEqual([])
})

test('learning gains list each name once, in the order of their sections', () => {
  const tag = (name: string, type: number | string) => ({ name, type })
  const lessons = [
    { ...withVideo({ tags: [tag('倒推', '2'), tag('无关', 5)] }), tags: [{ name: '假设', type: 2 }] },
    withVideo({ tags: [tag('假设', 2), tag('凑整', 4)] }),
  ]
  expect(learningGainsOf(lessons)).toEqual([
    { title: '掌握解题技巧', content: '凑整' },
    { title: '构建思考策略', content: '假设、倒推' },
  ])
})

test('a headline shrinks with its length, and an empty one is laid out as one character', () => {
  expect(['巧算', '八个字的专题名称'].map((name) => headlineLayout(name).fontSize)).toEqual([112, 56])
  expect(headlineLayout('')).toEqual(headlineLayout('算'))
})
