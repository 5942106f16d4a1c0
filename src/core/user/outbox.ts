import { isEqual } from 'es-toolkit/predicate/isEqual'
import {
  courseCatalogueApi,
  postVideoRecord,
  pyVideoFeedback,
  syncLearnApi,
  taskApi,
  userApi,
  vipApi,
} from '@/core/api'
import { lateBound } from '@/core/ports/lateBound'
import { reportMistake } from '@/core/session/failures'
import { computeTimestamp } from '@/core/session/logins'
import { isVisitor, onNewSession } from '@/core/session/secrets'
import { isDecided, type Sent, send } from '@/core/session/send'
import { dateOf, serverDay, serverTime } from '@/core/session/serverDay'
import { loadOr, storage } from '@/core/storage'
import { accountId } from '@/core/store'
import { noteSuccess, waitAfterFailure } from '@/core/utils/backoff'
import { listOf } from '@/core/utils/safe'
import { DAY } from '@/core/utils/time'
import { type Attempt, sendCounted } from './countedReport'
import { ensureDailyTasks, ensureTicketTasks } from './createDailyTasks'
import { finishOnce } from './finishOnce'
import { sendLevel } from './levelOrder'

/**
 * What a child has done, and would lose with its report. The server grants nothing twice, so each may be repeated, except
 * an `activityTask`. A repeated `videoPlayed` adds its seconds again: at worst a half-watched video shows as watched.
 */
const requests = {
  /** The answers to the questionnaire after the first login. */
  studyLevel: userApi.updateStudyInfoV2,
  videoWatched: pyVideoFeedback,
  videoPlayed: ({ vnum, times }: { vnum: string | number; times: number }) => postVideoRecord(vnum, times),
  videoFinished: userApi.videoFinish,
  rankPoints: courseCatalogueApi.getRankReward,
  planTask: vipApi.planFeedback,
  /** The stars of a test. */
  testReward: (_: object) => syncLearnApi.getReward({ type: 1 }),
  starTask: taskApi.updateTaskStatusByTemplateId,
  /** A star task that isn't a daily one. */
  onceTask: finishOnce,
  /** A task of the season's activities. The server counts each report. */
  activityTask: taskApi.addActivityTaskStatus,
  ticketTask: taskApi.updateGameStatusByTemplateId,
}

type Requests = typeof requests
type Name = keyof Requests
type Answer<Of extends Name> = Awaited<ReturnType<Requests[Of]>>

/** `account` is empty while the account of this login hasn't loaded. Until then the report isn't stored. */
type Report = {
  name: Name
  fields: unknown
  account: string
  /** By the server's time: the device's clock may be set before the report arrives. */
  at: number
  /** The last time that an `activityTask` was sent. */
  attempt?: Attempt
}

const KEY = 'unsentReports'

/** What must exist before a task is reported, or the server refuses the report. */
const preparations: Partial<Record<Name, () => Promise<unknown>>> = {
  starTask: ensureDailyTasks,
  onceTask: ensureDailyTasks,
  // A practice also completes one of the day's tasks.
  activityTask: ensureDailyTasks,
  ticketTask: ensureTicketTasks,
}

const isOfToday = ({ at }: Report) => dateOf(at) === serverDay()

/**
 * These tasks begin anew each day: a report from yesterday would complete today's. Only some star tasks do, so a late
 * `starTask` is sent as a `onceTask`, which leaves those out.
 */
const DAILY: Name[] = ['ticketTask', 'activityTask']
const isOver = (report: Report) =>
  DAILY.includes(report.name) ? !isOfToday(report) : serverTime() > report.at + 7 * DAY

/** Every account's reports that the server hasn't decided on. They are sent in this order. */
let reports: Report[] = []
let loading: Promise<void> | undefined
const underWay = new Set<Report>()

const load = () => {
  loading ??= loadOr<Report[]>(KEY, []).then((stored) => {
    reports = [...listOf(stored), ...reports]
  })
  return loading
}

const hasAccount = ({ account }: Report) => account !== ''

function change(next: Report[]) {
  reports = next
  load().then(() => storage.save({ key: KEY, data: reports.filter(hasAccount), expires: null }))
}

const drop = (report: Report) => change(reports.filter((other) => other !== report))

const isOwn = (report: Report) => !hasAccount(report) || report.account === accountId()

// Nobody can tell any more whose they were.
onNewSession(() => {
  reports = reports.filter(hasAccount)
})

/** Takes the account's reports of this kind back: the user has decided anew. */
export async function withdraw(name: Name) {
  await load()
  change(reports.filter((report) => report.name !== name || !isOwn(report)))
}

const sendNow = (report: Report) => send((): Promise<unknown> => requests[report.name](report.fields as never))

/** An `activityTask` waits for another one whose end isn't known: the count can tell about only one at a time. */
const isHeld = (report: Report) =>
  report.name === 'activityTask' &&
  reports.some(
    (other) => other !== report && other.name === report.name && isOwn(other) && (other.attempt || underWay.has(other)),
  )

async function sendInOrder(report: Report): Promise<Sent<unknown>> {
  const noteAttempt = (attempt: Attempt) => {
    report.attempt = attempt
    change(reports)
  }
  const request = () =>
    report.name === 'activityTask' ? sendCounted(() => sendNow(report), report, noteAttempt) : sendNow(report)
  const prepare = preparations[report.name]
  if (prepare) {
    const prepared = await send(prepare)
    return isDecided(prepared) ? request() : prepared
  }
  if (report.name !== 'studyLevel') return request()
  // While it waits, it may be withdrawn, or another account log in.
  return sendLevel(async () => (isOwn(report) && reports.includes(report) ? request() : { end: 'late' }))
}

/** The subject of the waits: when one report meets a server in trouble, the others needn't find out, too. */
const line = {}
let timer: ReturnType<typeof setTimeout> | undefined

async function attempt(report: Report) {
  underWay.add(report)
  const sent = await sendInOrder(report).catch((mistake): Sent<unknown> => {
    reportMistake(mistake)
    return { end: 'unanswered' }
  })
  underWay.delete(report)
  if (sent.end === 'late') {
    // Its account may be back.
    sendUnsent()
    return sent
  }
  if (isDecided(sent)) {
    noteSuccess(line)
    drop(report)
    // Another one may have waited for it.
    if (report.name === 'activityTask') sendUnsent()
    return sent
  }
  // Last, so that one that always fails holds up no other.
  if (reports.includes(report)) change([...reports.filter((other) => other !== report), report])
  // Reports that fail together have met the same trouble: only the first one lengthens the wait.
  timer ??= setTimeout(sendLater, waitAfterFailure(line, 2000))
  return { end: 'unanswered' } as const
}

/**
 * Screens report a task at each visit, so only one report of it waits. Two equal watch times are two reports, and so are
 * two practices.
 */
const isWaiting = ({ name, fields, account }: Report) =>
  name in preparations &&
  name !== 'activityTask' &&
  reports.some(
    (other) => isOfToday(other) && other.name === name && other.account === account && isEqual(other.fields, fields),
  )

/**
 * Sends a report until the server has it: again and again, less and less often, and after a restart too. Resolves to how
 * the first attempt has ended: "refused" is the server's own decision, and final.
 */
export function deliver<Of extends Name>(name: Of, fields: Parameters<Requests[Of]>[0]) {
  const report = { name, fields, account: accountId(), at: serverTime() }
  // A visitor has no account that it could count for.
  if (!isVisitor() && !isWaiting(report)) change([...reports, report])
  // At once: the screen beneath reloads right after it.
  const sent = isHeld(report) ? Promise.resolve({ end: 'unanswered' }) : attempt(report)
  return sent as Promise<Sent<Answer<Of>>>
}

/** Called for a report that has arrived after its first attempt had failed: what it has changed must be reloaded. */
export const reportArrived = lateBound<(name: Name, answer: unknown) => void>()

let isSending = false

function sendLater() {
  timer = undefined
  sendUnsent()
}

/**
 * Sends the account's waiting reports, one after another, until one fails: also those that fail to be delivered meanwhile.
 * Call it when the server may be within reach again.
 */
export async function sendUnsent() {
  if (isSending) return
  isSending = true
  clearTimeout(timer)
  timer = undefined
  try {
    await load()
    // The day of a report may only seem to be over, because the clock was set.
    const isDayKnown = reports.every(isOfToday) || isDecided(await send(computeTimestamp))
    if (isDayKnown) for (const report of reports.filter(isOver)) drop(report)
    else timer ??= setTimeout(sendLater, waitAfterFailure(line, 2000))
    const mayGo = (report: Report) => isDayKnown || isOfToday(report)
    const next = () =>
      reports.find((report) => isOwn(report) && !underWay.has(report) && !isHeld(report) && mayGo(report))
    for (let report = next(); report; report = next()) {
      report.account ||= accountId()
      // A daily task has begun anew since: yesterday's report would complete today's.
      if (report.name === 'starTask' && !isOfToday(report)) report.name = 'onceTask'
      const sent = await attempt(report)
      if (sent.end === 'granted') reportArrived(report.name, sent.answer)
      else if (sent.end !== 'late' && reports.includes(report)) break
    }
  } catch (mistake) {
    reportMistake(mistake)
    timer ??= setTimeout(sendLater, waitAfterFailure(line, 2000))
  } finally {
    isSending = false
  }
}
