/*
 * Checks by table which address the route params open and which stay event they start and end.
 * Addresses are compared as whole strings, so the order of the query fields counts as well. The
 * cases share one visitor, a stored token 'T' and, in the address table, a rand of 2.
 */
import type { WebContentParams } from '@/core/navigation'
import { accountLoggedIn } from '@/core/session/secrets'
import { openedBy, stayEnd, stayStart } from './rules'

const visitor = { phone: '13800000000', userId: '7', appVersion: '7.8.1', hasWeChat: true, env: 'product' as const }
const practice = { zsd: '凑十法', grade: 1, updown: 2, publisher: 1, unitid: 3, practisetype: 0 }
const place = 'grade=1&updown=2&publisher=1&unitid=3'

// `openedBy` reads the token from the session store when it is called, so the login has to come
// before the cases run.
beforeAll(() => accountLoggedIn('T', 'abcdefghijklmnop'))

// The two status rows differ in type only: the number 1 opens "check", the string '1' opens
// "take". Missing fields stay in the query as "undefined". Chinese text is left as it is, except
// in `answer`, which is encoded in full.
test.each<[WebContentParams, string]>([
  [
    { type: 'feedBack', questionId: 'q' },
    '/problemreport?phone=13800000000&appversion=7.8.1&weiXinSupport=true&userId=7',
  ],
  [{ type: 'wrongNote', questionId: 'q', status: 1 }, '/check/wrong/q?token=T&ver=3&rand=2'],
  [{ type: 'wrongNote', questionId: 'q', status: '1' as never }, '/take/wrong/q?token=T&ver=3&rand=2'],
  [{ type: 'newUserTest', term: 5 }, '/plan/test?term=5&ver=3'],
  [
    { ...practice, source: '知识地图页' },
    `/practise/new/凑十法?token=T&${place}&pType=0&videoname=undefined&source=知识地图页&prType=undefined&newreport=true&ver=3&rand=2`,
  ],
  [
    { ...practice, practisetype: 1, from: '星光任务' },
    `/practise/new/凑十法?token=T&${place}&pType=1&videoname=undefined&source=undefined&prType=undefined&from=星光任务&ver=3&rand=2`,
  ],
  [
    { ...practice, zsd: '新手引导' },
    `/practise/new/新手引导?token=T&${place}&pType=0&videoname=undefined&source=undefined&prType=undefined&ver=3&rand=2`,
  ],
  [{ test: true, evaluate_id: 1006, unitid: 3 }, '/evaluate/new/1006?token=T&unitid=3&ver=3&rand=2'],
  [{ test: true, questionId: 'q' }, '/check/question/q?token=T&ver=3&rand=2'],
  [{ questionId: 'q', answer: '3 & 4角' }, '/check/question/q?token=T&answer=3%20%26%204%E8%A7%92&ver=3&rand=2'],
])('%j opens %s', (params, address) => {
  expect(openedBy(params, visitor, 2).address).toBe(`http://localhost:8100${address}`)
})

test('an activity may use any URL; params that name no page open nothing', () => {
  const addressOf = (params: object) => openedBy(params, visitor, 0).address
  expect(addressOf({ type: 'activity', activityUrl: 'https://example.com/a?b=1' })).toBe('https://example.com/a?b=1')
  // Both end at the blank page: one activity has no URL, and `planTest` matches none of the
  // branches.
  expect([addressOf({ type: 'activity' }), addressOf({ planTest: 1 })]).toEqual(['about:blank', 'about:blank'])
})

const point = { '学期&单元&知识点': '5-3-凑十法' }
/**
 * The number 1006 stands for the unit test, so the name ends in the unit, '5-3'. The string '1006'
 * equals neither known id and counts as the final, '5-final'.
 */
const test1006 = { test: true, evaluate_id: 1006, unitid: 3 }

/** The last column is the stay event's properties, or null if no event is sent. */
test.each<[WebContentParams, string, string, object | null]>([
  [{ type: 'feedBack' }, '反馈页', '停留_反馈页', { 来源: '反馈页' }],
  [{ type: 'feedBack' }, '别的', '停留_反馈页', null],
  [{ ...practice, zsd: '新手引导' }, '课后检测', '停留_题目新手引导_体验时长', {}],
  [{ ...practice, videoname: '加法', videonumber: 4 }, '课后检测', '停留_视频巩固_练习时长', { 视频知识点序号: 4 }],
  [practice, '课后检测', '停留_巩固知识点_练习时长', { ...point, 来源: '知识地图页' }],
  [
    { ...practice, source: 'unitTestReport' },
    '思维进阶',
    '停留_思维进阶知识点_练习时长',
    { ...point, 来源: '全真模拟考报告页' },
  ],
  [practice, '思维进阶', '停留_思维进阶知识点_练习时长', { ...point, 来源: '思维进阶知识列表页' }],
  [test1006, '全真模拟考', '停留_全真模拟考_测试时长', { '学期&测试名称': '5-3' }],
  [{ ...test1006, evaluate_id: 1007 }, '全真模拟考', '停留_全真模拟考_测试时长', { '学期&测试名称': '5-mid' }],
  [
    { ...test1006, evaluate_id: '1006' as never },
    '全真模拟考',
    '停留_全真模拟考_测试时长',
    { '学期&测试名称': '5-final' },
  ],
  [{ type: 'activity' }, '', '停留_全真模拟考_测试时长', null],
])('%j, called %s: the stay %s ends with %j', (params, label, event, properties) => {
  // The 5 is the term, the first part of names such as '5-3-凑十法'.
  const ended = stayEnd(params, label, 5)
  // Start and end must use the same name, or the timer would not be stopped. Without an end event
  // the expected name stands in, and the next check covers that case.
  expect([stayStart(params, label), ended?.[0] ?? event]).toEqual([event, event])
  // An event without properties is compared as {}, so that it differs from no event, which is
  // null.
  expect(ended ? (ended[1] ?? {}) : null).toEqual(properties)
})
