/*
 * Gets route params by submitting practices to the sandbox's question endpoints, then assigns the
 * returned report params, along with fixed sample values, to route names. Each submission takes
 * two requests, and submissions run one after another, the last two while the returned object is
 * being built. Some routes share one report. A failed request rejects the whole call, so a caller
 * gets the full map or an error.
 */
import type { Sandbox } from '../../sandbox'
import { courseVideo } from '../../sandbox/content/lessons'
import { type Question, questionOf } from '../../sandbox/content/questions'
import { syncId } from '../../sandbox/content/syncPlan'
import { qrCodeOf } from '../../sandbox/qrCode'
import type { RouteName } from '../core/navigation/routes'

type Visit = { sandbox: Sandbox; origin: string; token: string }

/** Submits the practice at this path of the question site, with one wrong answer. Returns its report's params. */
async function handIn({ sandbox, origin, token }: Visit, path: string, query: Record<string, string>) {
  // Both requests of a submission carry the same path and query beside their own fields. The type
  // argument is only a cast, so the JSON's shape is not checked at run time.
  const post = async <Answer>(action: string, fields: object) => {
    const request = {
      method: 'POST',
      headers: { 'Z-R-Token': token },
      body: JSON.stringify({ path, query, ...fields }),
    }
    const response = await sandbox.fetch(new Request(`${origin}/ask/${action}`, request))
    if (!response.ok) throw new Error(`${path}: ${await response.text()}`)
    return (await response.json()) as Answer
  }
  // The questions must be fetched first, because the result request sends back the attempt
  // received here.
  const { attempt, questions } = await post<{ attempt: string; questions: Question[] }>('questions', {})
  // With three questions, the first is answered '?' and the other two from the question bank. If
  // questionOf finds nothing, the answer is undefined and JSON.stringify drops the key, leaving
  // just the id.
  const answers = questions.map(({ id }, index) => ({ id, answer: index === 0 ? '?' : questionOf(id)?.answer }))
  return (await post<{ params: object }>('result', { attempt, answers, seconds: 65 })).params
}

/**
 * Params with which each route shows real content for the logged-in demo or member account, for tools that open every
 * route. Submits some practices first, so that reports and notebooks have data. Unlisted routes need no params.
 */
export async function sampleParams(visit: Visit): Promise<Partial<Record<RouteName, object>>> {
  const { origin } = visit
  const part = { part_id: syncId(1, 5, 1, 1) }
  // The query holds only strings, so numeric ids are converted here: 1001 is sent as '1001'.
  const bank = (path: string, do_type: number, name_id: number | string) =>
    handIn(visit, `/practice/${path}`, { do_type: String(do_type), name_id: String(name_id) })
  const practice = await handIn(visit, '/practise/new/乘加混合运算', { pType: '0', unitid: '1' })
  const test = await handIn(visit, '/evaluate/new/1006', { unitid: '1' })
  const syncPractice = await bank('sync', 1001, part.part_id)
  // The later syncTestReport submission uses this same path and name_id and differs only in
  // do_type, 2103 instead of 2003, so each route gets the report of its own attempt.
  const unitTest = await bank('simulationV2', 2003, syncId(1, 5, 1))
  // The spread comes first so that the three keys below it win over any of the same name from
  // courseVideo.
  const lesson = {
    ...courseVideo('301-1', '凑成整十整百', origin),
    videonumber: '301-1',
    course_id: 301,
    class_id: 3010,
  }
  const course = { course_id: 301, class_id: 3010, course_name: '巧算', price: 9900 }
  const order = { code_url: qrCodeOf(origin), out_trade_no: '1', price: 99 }
  const notice = { title: '新的挑战', content: '快来参加吧！', url: 'gameCenter', send_date: '2026-09-01T08:00:00' }
  const page = { webUrl: `${origin}/learn` }

  return {
    userProto: { type: 1 },
    webContent: { zsd: '乘加混合运算', grade: 3, updown: 1, publisher: 1, unitid: 1, practisetype: 0 },
    webContentVideo: syncPractice,
    webContentForNotice: { url: `${origin}/notice` },
    WebContentUniversal: page,
    courseAdvView: page,
    advanceClass1: { course_pack_id: 201 },
    advanceClass2: { course_pack_id: 301 },
    knowledgeMap: { unitid: 3 },

    unitPractiseReport: practice,
    unitPractiseReportAB: practice,
    unitTestReport: test,
    questionCardNew: test,
    syncPractiseReport: syncPractice,
    newQuestionCard: unitTest,
    newUnitTextReport: unitTest,
    syncTestReport: await bank('simulationV2', 2103, syncId(1, 5, 1)),
    videoPractiseReport: await bank('excellent', 2002, '301-1'),

    videoContent: { videoname: '凑成整十整百', videourl: lesson.url, videonumber: 1, zsd_names: [] },
    newVideoBox: { ...lesson, course_pack_type: '专题课' },
    abilityTest: { index: 0, star_num: 20 },
    syncLearnInfo: part,
    syncClassInfo: part,
    testingPoints: part,
    newTestingPoints: part,

    qrCodePayBox: { ...order, good_title: '年卡' },
    paySuccess: { type: '年卡', price: 99 },
    coursePay: { courseInfo: course },
    courseQrcodePay: { ...order, course_name: course.course_name, end_pay_time: '18:30' },
    coursePaySuccess: { class_id: course.class_id },

    noticeDetail: notice,
    noticeFeedBack: notice,
  }
}
