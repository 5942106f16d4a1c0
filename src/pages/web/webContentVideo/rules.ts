import { NOWHERE } from '@/bridge/ownHost'
import { webV2ViewBaseURLList } from '@/core/api/http'
import type { WebContentVideoParams } from '@/core/navigation'
import { BUILD_ENV } from '@/core/settings'
import { frontSite, query, type Visitor } from '../pageAddress'

type Opened = {
  address: string
  /** What analytics calls the page. */
  pageName: string
  /** A plain page, not a practice. */
  isBare?: boolean
}

const COURSE = [2001, 2002]
const PARTS = [1002, 1003, 1004, 1101, 1102, 1103, 1104]
const TESTS = [2003, 2004, 2005, 2103]

/** Resolves the route params to the hosted page to open. */
export function openedBy(
  params: WebContentVideoParams,
  visitor: Visitor & { token: string; isVip: boolean; term: number },
): Opened {
  const { type, do_type = 0, name_id, index, questionId, preview_id } = params
  const { phone, userId, token, appVersion, hasWeChat, isVip, term } = visitor
  const { course_pack_type, special_name, class_id, star_num, part_name, chapter_name, answer } = params
  const app = { appversion: appVersion, weiXinSupport: hasWeChat }
  const reader = { ...app, userId, token }
  const showType = params.isJx ? 'view' : 'operate'

  const page = (path: string, pageName: string, fields: Record<string, unknown>, isBare = false) => ({
    address: `${webV2ViewBaseURLList[BUILD_ENV]}${path}?${encodeURIComponent(query(fields))}`,
    pageName,
    isBare,
  })

  if (!type && COURSE.includes(do_type)) {
    return page('/practice/excellent', '培优答题页', {
      ...{ name_id, showType, param1: class_id, do_type, index, ...reader, course_pack_type, special_name },
      isNewUserTry: params.is_new_user_video ? 1 : 0,
    })
  }
  if (!type && do_type === 1001) {
    return page('/practice/sync', '同步答题页', { name_id, showType, do_type, index, ...reader })
  }
  if (!type && PARTS.includes(do_type)) {
    const { testing_poing: isTestingPoint, report_type, wrong_types } = params
    return page('/practice/syncClassV2', '同步答题页', {
      ...{ name_id, chapter_name, star_num, isVip, isTestingPoint, part_name, showType, do_type },
      ...{ report_type, wrong_types, index, ...reader },
    })
  }
  if (type === 'share') {
    return page('/shareQuestion', '题目分享页', {
      name_id,
      param1: class_id,
      index,
      do_type: params.do_type,
      ...reader,
    })
  }
  if (!type && TESTS.includes(do_type)) {
    const { start_id: startId, unit_name, isNew } = params
    return page(params.new_test ? '/practice/simulationV2' : '/practice/simulation', '同步答题页', {
      ...{ name_id, isVip, star_num, startId, unit_name, term, showType, do_type, isNew, index, ...reader },
    })
  }
  if (type === 'wrongNote') {
    const { ranking, id, status } = params
    return page('/wrongNote', '同步答题页', {
      ...{ name_id, ranking, answer, id, questionId, do_type: params.do_type },
      ...{ showType: status === 1 ? 'operate' : 'view', ...reader },
    })
  }
  if (type === 'wrongPreview') {
    return page('/wrongPreview', '同步答题页', { questionId, do_type: params.do_type, token }, true)
  }
  if (type === 'rankJx') return page('/rankJx', '', { index, do_type: params.do_type, token, userId }, true)
  if (preview_id) {
    const { testing_point } = params
    return page('/questionPreview', '同步预览页', { questionId: preview_id, testing_point, ...reader })
  }
  if (type === 'doubleTwelve') {
    return { address: `${frontSite}double-twelve?${query({ phone, ...app, userId })}`, pageName: '', isBare: true }
  }
  return { address: NOWHERE, pageName: '', isBare: true }
}

type ReportParams = Record<string, unknown> & { isTestingPoint?: string; name_id?: unknown }

/** A testing-point practice's report replaces every route above the root. */
export const isOfTestingPoint = (params?: ReportParams) => params?.isTestingPoint === 'true'

/** The report's route params. The course fields come from this screen's own params. */
export function reportParams(params: ReportParams | undefined, own: WebContentVideoParams) {
  const { course_pack_type, course_pack_id, special_name, name_id } = own
  return {
    ...params,
    ...{ course_pack_type, course_pack_id, special_name },
    name_id: isOfTestingPoint(params) ? (params?.name_id ?? name_id) : name_id,
  }
}
