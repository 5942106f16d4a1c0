/*
 * Maps the route params of a web content page to what it opens and to its analytics stay events.
 * `openedBy` picks the first branch that fits and builds the address with the current session
 * token; the label it gives is what the screen later passes to `stayStart` and `stayEnd`, unless
 * the page has renamed itself. `stayEnd` takes its event name from `stayStart`, so the two agree
 * as long as params and label are the same.
 */
import { NOWHERE } from '@/bridge/ownHost'
import { apiVersion, webViewBaseURLList } from '@/core/api/http'
import { TestId } from '@/core/learning/mockTests'
import type { WebContentParams } from '@/core/navigation'
import { secretValues } from '@/core/session/secrets'
import { type Environment, environmentOf } from '@/core/settings'
import { pathSegment } from '@/core/utils/webAddress'
import { escapedQuery, frontSite, type Visitor } from '../pageAddress'

type Opened = {
  address: string
  title?: string
  /** What analytics calls this kind of page; a page may name itself. */
  label?: string
  /**
   * Set for feedback and activity pages: light background, no practice cover and no load time
   * event.
   */
  isWhite?: boolean
}

/** Resolves the route params to the hosted page to open. */
export function openedBy(params: WebContentParams, visitor: Visitor & { env: Environment }, rand: number): Opened {
  const { type, questionId, zsd, unitid, from, practisetype, answer } = params
  const site = webViewBaseURLList[environmentOf(visitor.env)]
  const token = { token: secretValues.token ?? '' }
  // A raised `rand` changes the address, which is what makes the page load again.
  const version = { ver: apiVersion, rand }

  // The order of the branches matters: `type` goes first, so feedback about a question, which also
  // has a questionId, opens the report and not the question.
  if (type === 'feedBack') {
    const { phone, appVersion, hasWeChat, userId } = visitor
    const fields = escapedQuery({ phone, appversion: appVersion, weiXinSupport: hasWeChat, userId })
    return { address: `${frontSite}problemreport?${fields}`, label: '反馈页', isWhite: true }
  }
  // `||` also sends an empty URL to the blank page.
  if (type === 'activity') return { address: params.activityUrl || NOWHERE, isWhite: true }
  if (type === 'wrongNote') {
    const path = `${params.status === 1 ? 'check' : 'take'}/wrong/${pathSegment(questionId)}`
    return { address: `${site}/${path}?${escapedQuery({ ...token, ...version })}`, title: '错题回放', label: '错题本' }
  }
  if (type === 'newUserTest') {
    // Holds neither token nor rand, so raising rand leaves this address the same.
    return { address: `${site}/plan/test?${escapedQuery({ term: params.term, ver: apiVersion })}` }
  }
  if (zsd) {
    const { grade, updown, publisher, videoname, source, pType } = params
    // `from` is left out when empty, and `newreport` for practisetype 1 and for 新手引导. The other
    // fields are always there, if need be as "undefined".
    const fields = escapedQuery({
      ...token,
      ...{ grade, updown, publisher, unitid, pType: practisetype, videoname, source, prType: pType },
      ...(from && { from }),
      ...(practisetype !== 1 && zsd !== '新手引导' && { newreport: true }),
      ...version,
    })
    return {
      address: `${site}/practise/new/${pathSegment(zsd)}?${fields}`,
      label: practisetype === 1 ? '思维进阶' : '课后检测',
    }
  }
  // With a questionId a test falls through to the next branch and shows that one question.
  if (params.test && !questionId) {
    const fields = escapedQuery({ ...token, unitid, ...version })
    return { address: `${site}/evaluate/new/${pathSegment(params.evaluate_id)}?${fields}`, label: '全真模拟考' }
  }
  if (questionId) {
    // Encoded in full and joined outside `escapedQuery`, which would escape its percent signs
    // again: '3 & 4' gives 3%20%26%204, and a second pass would turn %20 into %2520.
    const given = answer ? `&answer=${encodeURIComponent(answer)}` : ''
    const fields = `${escapedQuery(token)}${given}&${escapedQuery(version)}`
    return { address: `${site}/check/question/${pathSegment(questionId)}?${fields}`, title: '正确答案' }
  }
  return { address: NOWHERE }
}

type Event = [name: string, properties?: Record<string, unknown>]

/** The name of the analytics stay timer for this page. */
export function stayStart({ type, zsd, videoname }: WebContentParams, label: string) {
  if (type === 'feedBack') return '停留_反馈页'
  if (label === '课后检测') {
    if (zsd === '新手引导') return '停留_题目新手引导_体验时长'
    return videoname ? '停留_视频巩固_练习时长' : '停留_巩固知识点_练习时长'
  }
  // Labels not handled above, an empty one included, share the exam's name; `stayEnd` gives an
  // event under it for 全真模拟考 alone.
  return label === '思维进阶' ? '停留_思维进阶知识点_练习时长' : '停留_全真模拟考_测试时长'
}

/**
 * Returns the event that ends the stay with its properties, or undefined if the label is not one
 * it knows.
 */
export function stayEnd(params: WebContentParams, label: string, term: number): Event | undefined {
  const { type, zsd, videoname, videonumber, unitid, evaluate_id, source } = params
  const event = stayStart(params, label)
  // Term 5, unit 3 and zsd 凑十法 give '5-3-凑十法'.
  const point = { '学期&单元&知识点': `${term}-${unitid}-${zsd}` }
  const cameFrom = (otherwise: string) => ({ 来源: source === 'unitTestReport' ? '全真模拟考报告页' : otherwise })

  // A feedback page that has renamed itself gets no end event.
  if (type === 'feedBack') return label === '反馈页' ? [event, { 来源: '反馈页' }] : undefined
  if (label === '课后检测') {
    if (zsd === '新手引导') return [event]
    return [event, videoname ? { 视频知识点序号: videonumber } : { ...point, ...cameFrom('知识地图页') }]
  }
  if (label === '思维进阶') return [event, { ...point, ...cameFrom('思维进阶知识列表页') }]
  if (label !== '全真模拟考') return undefined
  // Compared strictly; an id that is neither the unit nor the mid-term test counts as the final.
  const test = evaluate_id === TestId.unit ? unitid : evaluate_id === TestId.midTerm ? 'mid' : 'final'
  return [event, { '学期&测试名称': `${term}-${test}` }]
}
