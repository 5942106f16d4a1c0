/*
 * Pins down the two calculations of the race: the query for the race page, and the progress within
 * a rank.
 */
import { pickQuery, rankProgress } from './rules'

test('no value of a pick can end its field, and none is escaped twice', () => {
  const query = pickQuery({
    course_pack_name: '加&减',
    cover_img: 'https://a.test/b%20c.png?sign=1%2B2&h=2',
    course_level: 'L1#2',
    course_pack_desc: '100% 1+1=2?',
    video_num: 6,
    label: '图',
  })
  // The `%20` in the signed address becomes `%2520`, so decoding it once gives back `%20` and
  // leaves the signature intact.
  expect(query.split('&')).toEqual([
    '?isChoose=1',
    'courseName=%E5%8A%A0%26%E5%87%8F',
    'videoCover=https://a.test/b%2520c.png%3Fsign%3D1%252B2%26h%3D2',
    'courseLevel=L1%232',
    'courseDesc=100%25%201%2B1%3D2%3F',
    'videoNum=6',
    'courseLabel=%E5%9B%BE',
  ])
})

// The cases are an ordinary rank, a top rank with its negative maximum, and a maximum of zero,
// which counts as full.
test.each([
  [25, 100, 25, '25/100'],
  [2300, -1, 100, '2300/MAX'],
  [0, 0, 0, '0/0'],
])('%d points of %d', (points, rank_max_points, percent, text) => {
  expect(rankProgress({ rank_name: '', points, rank_max_points })).toEqual({ percent, text })
})
