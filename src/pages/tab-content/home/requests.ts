import type { FetchQueryOptions } from '@tanstack/react-query'
import { delay } from 'es-toolkit/promise/delay'
import {
  courseCatalogueApi,
  courseEntranceApi,
  getNewWrongHigh,
  getRecommendVideos,
  getVideoList,
  homeApi,
  type OrNone,
  signInApi,
  taskApi,
  type VideoList,
  type VipActivityInfo,
  vipActivityApi,
} from '@/core/api'
import { keyOf, queryClient, queryOf, reload, request } from '@/core/api/cache'
import { withFields } from '@/core/api/endpoint'
import type { RequestOptions } from '@/core/api/useRequest'
import { bookOf, gradePosition, termPosition } from '@/core/learning/useBook'
import { whenIdle } from '@/core/navigation/whenIdle'
import { ClientError } from '@/core/session/failures'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { serverDay } from '@/core/session/serverDay'
import { setHomeRequested, store, type UserInfo } from '@/core/store'
import { createDailyTasks, createTicketTasks } from '@/core/user/createDailyTasks'
import { listOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'
import {
  bannersFor,
  giftOfToday,
  mostWatched,
  playable,
  shortcutsFor,
  tilesOf,
  welfareOf,
  withFirstLesson,
} from './rules'
import { trialCourseOf, trialDeadline } from './sections/trialCourse/rules'

/** The first part of the home's keys in the shared cache. */
export const HOME = 'home'

/**
 * An entry of the shared cache that holds what the home shows of a response. `refetch` finds it by the endpoint. `read`
 * returns undefined for a response without that data: the last one's stays.
 */
function entry<Body, Data>(
  load: (() => Promise<Body>) & { path: string },
  read: (body: Body) => Data | undefined | Promise<Data | undefined>,
  { type, ...options }: RequestOptions & { type?: number } = {},
) {
  const queryKey = [HOME, load.path, type]
  const queryFn = async () => {
    // Some responses are null.
    const data = await read(Object(await request(queryKey, load)))
    return data === undefined ? (queryClient.getQueryData<Data>(queryKey) ?? null) : data
  }
  return { query: { queryKey, queryFn }, options }
}

/** Null where the server says that there is none. */
const found = <Body extends object>(body: OrNone<Body>) =>
  'detail' in body || Object.keys(body).length === 0 ? null : body

/** Undefined for a missing list. */
const listIn = <Item>(list: Item[] | undefined) => (Array.isArray(list) ? listOf(list) : undefined)

const thisDevice = () => ({ version: deviceInfoApp._version(), os: os === 'ios' ? 1 : 0 }) as const
const forThisVersion = () => ({ appVersion: deviceInfoApp._version() })

const currentUser = () => store.getState().user.userInfo

/** The list is the one that the sync lessons' own screen shows. */
async function loadSyncVideos() {
  const book = bookOf(currentUser())
  const list = queryClient.fetchQuery<{ data?: VideoList }>({ queryKey: keyOf(getVideoList, gradePosition(book)) })
  const [{ data }, { vvs_list }] = await Promise.all([list, homeApi.getVideoView(termPosition(book))])
  return { data, vvs_list }
}

const createTasks = () => Promise.all([createDailyTasks(), createTicketTasks()])

function running(body: OrNone<VipActivityInfo>) {
  const activity = found(body)
  return activity && activity.end_timestamp > Date.now() ? activity : null
}

/** The activities share an endpoint. */
const activity = (type: 1 | 2 | 3, read = running) =>
  entry(
    withFields(vipActivityApi.getVipActivityInfo, () => type),
    read,
    { type, onFocus: true },
  )

/**
 * All that the home requests. What the user changes on other screens, such as a course's progress, is requested again at
 * each return from them.
 */
export const homeEntries = {
  /** Nothing can be shown without them, so a response that lacks them counts as a failure. */
  modules: entry(
    homeApi.getModuleList,
    ({ modules }) => listIn(modules) ?? Promise.reject(new ClientError(-1, '没有收到首页')),
  ),
  banners: entry(withFields(homeApi.getBannerInfo, forThisVersion), ({ banner_list }) =>
    Array.isArray(banner_list) ? bannersFor(listOf(banner_list), thisDevice()) : undefined,
  ),
  shortcuts: entry(withFields(homeApi.getSubEntry, forThisVersion), ({ sec_function_list }) =>
    shortcutsFor(listOf(sec_function_list), thisDevice()),
  ),
  trialCourse: entry(
    courseEntranceApi.getClassV2,
    async (body) => {
      const course = trialCourseOf(body)
      return { course, deadline: await trialDeadline(course.countdown), day: serverDay() }
    },
    { onFocus: true },
  ),
  boughtCourses: entry(
    courseCatalogueApi.getBoughtCourseList,
    (body) => ('detail' in body ? undefined : listOf(body.bought_course_packs)),
    { onFocus: true },
  ),
  newUserOffer: entry(courseEntranceApi.getNewUserVideo, ({ data }) => data ?? null),

  /** The season's stars grow all the time. */
  race: entry(courseEntranceApi.getRankEntrance, ({ data }) => (data ? { ...data, day: serverDay() } : null), {
    staleTime: 10_000,
  }),
  syncVideos: entry(
    Object.assign(loadSyncVideos, { path: getVideoList.path }),
    ({ data, vvs_list }) => data && vvs_list && mostWatched(data, vvs_list),
  ),
  wrongQuestion: entry(getNewWrongHigh, (question) => (question.id ? question : undefined), { onFocus: true }),
  topicCourses: entry(
    withFields(courseEntranceApi.getRecommendPkgs, () => 3),
    ({ course_packs }) => listIn(course_packs)?.slice(0, 4),
  ),
  formalCourses: entry(
    withFields(courseEntranceApi.getClassOfficial, () => ({})),
    ({ course_packs }) => {
      const packs = listOf(course_packs)
      return packs.length > 0 ? withFirstLesson(packs) : undefined
    },
  ),
  courseVideos: entry(getRecommendVideos, ({ videos }) => listIn(videos) && playable(listOf(videos))),
  ranking: entry(
    withFields(homeApi.getRankingList, () => currentUser().user_id),
    ({ wrong_rank_list }) => listOf(wrong_rank_list),
  ),
  welfare: entry(
    withFields(homeApi.getTextSetting, () => 'bottom_card'),
    ({ doc_list }) => welfareOf(listOf(doc_list)),
  ),
  quote: entry(homeApi.getQuotes, (quote) => (quote.name ? quote : undefined)),

  guideDoc: entry(courseCatalogueApi.getGuideDoc, found),
  popUp: entry(courseCatalogueApi.getOpenScreenPop, found),
  /** Activity 2 is the Double-12 referral; the banners link to activity 3. */
  vipActivity: activity(1),
  earning: activity(2),
  bannerActivity: activity(3, found),

  /** Has the server create the day's tasks. */
  dailyTasks: entry(Object.assign(createTasks, { path: taskApi.postTicketTask.path }), () => null),
  /** Whether today's sign-in reward is unclaimed. Visitors have one, too. */
  gift: entry(signInApi.getSignInInfo, giftOfToday),
}

const { gift, modules, banners, shortcuts, trialCourse, boughtCourses, newUserOffer, ...others } = homeEntries

/** What the user sees first. Its responses are also handled first on a slow device. */
const firstSight = [modules, banners, shortcuts, trialCourse, boughtCourses, newUserOffer]

/** How long the other requests wait for the first ones, in ms. */
const HEAD_START = 1000

async function loadAll() {
  const load = ({ query }: { query: FetchQueryOptions }) => reload(query)
  const session = currentSession()
  const isEmpty = queryClient.getQueryData(modules.query.queryKey) === undefined
  const first = Promise.all(firstSight.map(load))
  if (isEmpty) {
    await Promise.race([first, delay(HEAD_START)])
    // What has arrived is drawn before the next requests are signed.
    await new Promise<void>((done) => whenIdle(done))
    if (!isCurrent(session)) return
  }
  await Promise.all([first, ...Object.values(others).map(load)])
  store.dispatch(setHomeRequested(true))
}

/** The load that was sent before the home has mounted. */
let early: { user: UserInfo; run: Promise<void> } | undefined

const preload = (pictures: (string | undefined)[]) => {
  for (const picture of pictures) if (picture) preloadPicture(picture)
}

/** Sends the home's requests while its code still loads, and then loads its first pictures. */
export function loadHomeEarly() {
  // A home that has mounted loads itself.
  if (queryOf(modules.query.queryKey)) return
  early = { user: currentUser(), run: loadAll() }
  const ignore = () => {}
  queryClient.fetchQuery(banners.query).then((shown) => preload([shown?.[0]?.image_url]), ignore)
  queryClient.fetchQuery(shortcuts.query).then((shown) => {
    const { big, small } = tilesOf(shown ?? [])
    preload([...big, ...small].map(({ icon }) => icon))
  }, ignore)
}

/**
 * Loads the home for the current account and its textbook. Resolves when everything has been requested once: the other
 * tabs hold back their own requests until then.
 */
export function loadHome() {
  const ahead = early
  early = undefined
  if (ahead?.user === currentUser()) return ahead.run
  // They name the account or its textbook, and may be under way since before the account had loaded.
  for (const { query } of [homeEntries.syncVideos, homeEntries.ranking]) queryClient.cancelQueries(query)
  return loadAll()
}
