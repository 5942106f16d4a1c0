import type { WebContentVideoParams } from '@/core/navigation'
import { openedBy, reportParams } from './rules'

const visitor = { phone: '138', userId: '7', token: 'T', appVersion: '7.8.1', hasWeChat: false, isVip: true, term: 5 }
const app = 'appversion=7.8.1&weiXinSupport=false'
const reader = `${app}&userId=7&token=T`

test.each<[WebContentVideoParams, string, string, string]>([
  [
    {
      do_type: 2002,
      name_id: 'v1',
      class_id: 4,
      course_pack_type: '专题课',
      special_name: '图形',
      is_new_user_video: true,
    },
    '/practice/excellent',
    `name_id=v1&showType=operate&param1=4&do_type=2002&index=undefined&${reader}&course_pack_type=专题课&special_name=图形&isNewUserTry=1`,
    '培优答题页',
  ],
  [
    { do_type: 1001, name_id: 'a', isJx: true, index: 2 },
    '/practice/sync',
    `name_id=a&showType=view&do_type=1001&index=2&${reader}`,
    '同步答题页',
  ],
  [
    { do_type: 1101, name_id: 'a', star_num: 3, testing_poing: 'true', part_name: '加法' },
    '/practice/syncClassV2',
    `name_id=a&chapter_name=undefined&star_num=3&isVip=true&isTestingPoint=true&part_name=加法&showType=operate&do_type=1101&report_type=undefined&wrong_types=undefined&index=undefined&${reader}`,
    '同步答题页',
  ],
  [
    { do_type: 2002, type: 'share', name_id: 'v1', index: 1 },
    '/shareQuestion',
    `name_id=v1&param1=undefined&index=1&do_type=2002&${reader}`,
    '题目分享页',
  ],
  [
    { do_type: 2003, name_id: 'u', start_id: 0, unit_name: '时间', new_test: 1 },
    '/practice/simulationV2',
    `name_id=u&isVip=true&star_num=undefined&startId=0&unit_name=时间&term=5&showType=operate&do_type=2003&isNew=undefined&index=undefined&${reader}`,
    '同步答题页',
  ],
  [
    { type: 'wrongNote', questionId: 'q', status: 1, answer: '3' },
    '/wrongNote',
    `name_id=undefined&ranking=undefined&answer=3&id=undefined&questionId=q&do_type=undefined&showType=operate&${reader}`,
    '同步答题页',
  ],
  [
    { type: 'wrongPreview', questionId: 'q', do_type: 1001 },
    '/wrongPreview',
    'questionId=q&do_type=1001&token=T',
    '同步答题页',
  ],
  [{ type: 'rankJx', index: 2, do_type: 1001 }, '/rankJx', 'index=2&do_type=1001&token=T&userId=7', ''],
  [
    { preview_id: 'q', testing_point: '进位' },
    '/questionPreview',
    `questionId=q&testing_point=进位&${reader}`,
    '同步预览页',
  ],
])('%j opens %s', (params, path, query, pageName) => {
  const opened = openedBy(params, visitor)
  expect(opened.address).toBe(`http://localhost:8100/v2/#${path}?${encodeURIComponent(query)}`)
  expect(opened).toMatchObject({ pageName, isBare: path === '/wrongPreview' || path === '/rankJx' })
})

const pathOf = (params: object) => openedBy(params, visitor).address.replace(/^.*#|\?.*$/g, '')

test('older kinds open the page of their successors; an unknown one has none', () => {
  const kinds = [1002, 1003, 1004, 1104, 2001, 2004, 2005, 2103, 9999, '1001', undefined]
  expect(kinds.map((do_type) => pathOf({ do_type }))).toEqual([
    ...Array(4).fill('/practice/syncClassV2'),
    '/practice/excellent',
    ...Array(3).fill('/practice/simulation'),
    ...Array(3).fill('about:blank'),
  ])
})

test('the promotion page is on the front site', () => {
  const { address, isBare } = openedBy({ type: 'doubleTwelve' }, visitor)
  expect([address, isBare]).toEqual([`http://localhost:8100/double-twelve?phone=138&${app}&userId=7`, true])
})

test.each([
  [{ do_type: 2002, name_id: 'page' }, 'own'],
  [{ isTestingPoint: 'false', name_id: 'page' }, 'own'],
  [{ isTestingPoint: 'true', name_id: 'page' }, 'page'],
  [{ isTestingPoint: 'true' }, 'own'],
  [undefined, 'own'],
])('the report of %j is that of %s', (params, name_id) => {
  const own = { name_id: 'own', course_pack_id: 5, do_type: 2001 }
  const course = { course_pack_type: undefined, course_pack_id: 5, special_name: undefined }
  expect(reportParams(params, own)).toEqual({ ...params, ...course, name_id })
})
