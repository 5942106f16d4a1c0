import { isEqual } from 'es-toolkit/predicate/isEqual'
import { courseCatalogueApi, postVideoRecord, pyVideoFeedback, taskApi, userApi, vipApi } from '@/core/api'
import { lateBound } from '@/core/ports/lateBound'
import { ClientError } from '@/core/session/failures'
import { type Sent, send } from '@/core/session/send'
import { serverDay } from '@/core/session/serverDay'
import { loadOr, storage } from '@/core/storage'
import { store } from '@/core/store'
import { listOf } from '@/core/utils/safe'

/** What a child has done, and would lose with its report. The server grants nothing twice, so each may be repeated. */
const requests = {
  /** The answers to the questionnaire after the first login. */
  studyLevel: userApi.updateStudyInfoV2,
  videoWatched: pyVideoFeedback,
  videoPlayed: ({ vnum, times }: { vnum: string | number; times: number }) => postVideoRecord(vnum, times),
  videoFinished: userApi.videoFinish,
  rankPoints: courseCatalogueApi.getRankReward,
  planTask: vipApi.planFeedback,
  starTask: taskApi.updateTaskStatusByTemplateId,
}

type Requests = typeof requests
type Name = keyof Requests
type Answer<Of extends Name> = Awaited<ReturnType<Requests[Of]>>

type Report = { name: Name; fields: unknown; account: string; at: number }

const KEY = 'unsentReports'
const DAY = 24 * 3_600_000

/** Daily tasks begin anew each day: a report from yesterday would complete today's. */
const isOver = ({ name, at }: Report) =>
  name === 'starTask' ? serverDay(at) !== serverDay() : Date.now() > at + 7 * DAY

/** Every account's reports that the server hasn't decided on, oldest first. */
let reports: Report[] = []
let loading: Promise<void> | undefined
const underWay = new Set<Report>()

const load = () => {
  loading ??= loadOr<Report[]>(KEY, []).then((stored) => {
    reports = [...listOf(stored), ...reports]
  })
  return loading
}

function change(next: Report[]) {
  reports = next
  load().then(() => storage.save({ key: KEY, data: reports, expires: null }))
}

const drop = (report: Report) => change(reports.filter((other) => other !== report))

const accountId = () => store.getState().user.userInfo.user_id

/** Takes the account's reports of this kind back: the user has decided anew. */
export async function withdraw(name: Name) {
  await load()
  change(reports.filter((report) => report.name !== name || report.account !== accountId()))
}

const SHORTEST_WAIT = 2000
const LONGEST_WAIT = 5 * 60_000
let wait = SHORTEST_WAIT
let timer: ReturnType<typeof setTimeout> | undefined

let lastLevel: Promise<unknown> = Promise.resolve()

/** A study level waits for the one before it, which on a slow line could arrive later and overwrite it. */
async function sendInOrder(report: Report): Promise<Sent<unknown>> {
  const request = () => send((): Promise<unknown> => requests[report.name](report.fields as never))
  if (report.name !== 'studyLevel') return request()
  const sent = lastLevel.then(() => (report.account === accountId() ? request() : ({ end: 'late' } as const)))
  lastLevel = sent
  return sent
}

async function attempt(report: Report) {
  underWay.add(report)
  const sent = await sendInOrder(report)
  underWay.delete(report)
  // The client's own failures say nothing about the report: no valid token, too many requests.
  const isDecided = sent.end === 'granted' || (sent.end === 'refused' && !(sent.failure instanceof ClientError))
  if (sent.end === 'granted') wait = SHORTEST_WAIT
  if (isDecided) drop(report)
  else timer ??= setTimeout(repeat, wait)
  return sent
}

/** Screens report a star task at each visit, so only one report of it waits. Two equal watch times are two reports. */
const isWaiting = ({ name, fields, account }: Report) =>
  name === 'starTask' &&
  reports.some(
    (other) => !isOver(other) && other.name === name && other.account === account && isEqual(other.fields, fields),
  )

/**
 * Sends a report until the server has it: again and again, less and less often, and after a restart too. Resolves to how
 * the first attempt has ended.
 */
export function deliver<Of extends Name>(name: Of, fields: Parameters<Requests[Of]>[0]) {
  const report = { name, fields, account: accountId(), at: Date.now() }
  // Without an account nobody could tell later whose report it was.
  if (report.account && !isWaiting(report)) change([...reports, report])
  // At once: the screen beneath reloads right after it.
  return attempt(report) as Promise<Sent<Answer<Of>>>
}

/** Called for a report that has arrived after its first attempt had failed: what it has changed must be reloaded. */
export const reportArrived = lateBound<(name: Name, answer: unknown) => void>()

async function sendWaiting() {
  clearTimeout(timer)
  timer = undefined
  await load()
  for (const report of reports) {
    if (isOver(report)) drop(report)
    else if (report.account === accountId() && !underWay.has(report))
      attempt(report).then((sent) => sent.end === 'granted' && reportArrived(report.name, sent.answer))
  }
}

function repeat() {
  wait = Math.min(2 * wait, LONGEST_WAIT)
  sendWaiting()
}

/** Sends the account's waiting reports. Call it when the server may be within reach again. */
export function sendUnsent() {
  wait = SHORTEST_WAIT
  sendWaiting()
}
