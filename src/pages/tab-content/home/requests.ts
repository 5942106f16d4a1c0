import {
  type CourseTopic,
  courseCatalogueApi,
  courseEntranceApi,
  getNewWrongHigh,
  getRecommendVideos,
  homeApi,
  type OrNone,
  signInApi,
  taskApi,
  type VipActivityInfo,
  videoApi,
  vipActivityApi,
} from '@/core/api'
import { bookOf, gradePosition, termPosition } from '@/core/learning/useBook'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setCoursePackNum, setHomeRequested, setNoticeNum, setPyVideoUpdate, store } from '@/core/store'
import { fetchNoticeNum } from '@/core/user/notices'
import { refreshStars } from '@/core/user/stars'
import { listOf, numberOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { homeState, updateHome } from './data'
import { bannersFor, giftOfToday, mostWatched, playable, shortcutsFor, welfareOf, withFirstLesson } from './rules'
import { trialCourseOf, trialDeadline } from './sections/trialCourse/rules'

let lastSent = 0
/** By request name, the number of the newest request whose response was applied. */
const applied = new Map<string, number>()

/**
 * Applies a response unless a newer one of the same name was applied first or the account has changed. A failed
 * request, or a body that `apply` can't read, changes nothing.
 */
async function load<Body>(name: string, request: Promise<Body>, apply?: (body: Body) => void) {
  const session = currentSession()
  const number = ++lastSent
  try {
    const body = await request
    if (!isCurrent(session) || number < (applied.get(name) ?? 0)) return
    applied.set(name, number)
    apply?.(body)
  } catch {}
}

/** Undefined where the server says that there is none. */
const found = <Body extends object>(body: OrNone<Body>) => ('detail' in body ? undefined : body)

/** Undefined for a missing list, so that the stored one stays. */
const listIn = <Item>(list: Item[] | undefined) => (Array.isArray(list) ? listOf(list) : undefined)

const thisDevice = () => ({ version: deviceInfoApp._version(), os: os === 'ios' ? 1 : 0 }) as const

/** The sign-in red dot. Also requested for visitors. */
export const loadGift = () =>
  load('gift', signInApi.getSignInInfo(), (info) => updateHome({ hasGift: giftOfToday(info) }))

export const loadRace = () =>
  load(
    'race',
    courseEntranceApi.getRankEntrance().catch(() => undefined),
    (body) => updateHome({ race: body?.data ?? null }),
  )

/** `isUpdate` also makes the embedded page initialise itself again. */
export async function loadRanking(isUpdate: boolean) {
  const { user_id } = store.getState().user.userInfo
  if (!user_id) return
  if (isUpdate) {
    updateHome({ isRankingUpdated: true })
    setTimeout(() => updateHome({ isRankingUpdated: false }), 10)
  }
  await load('ranking', homeApi.getRankingList(user_id), ({ wrong_rank_list }) =>
    updateHome({ ranking: listOf(wrong_rank_list) }),
  )
}

/** How many new-user picks have taken effect. */
let picks = 0

function loadNewUserOffer() {
  const picksWhenSent = picks
  return load('newUserOffer', courseEntranceApi.getNewUserVideo(), ({ data }) =>
    updateHome({
      newUserOfferEnd: numberOf(data?.end_timestamp),
      // A request sent before the pick knows nothing of it.
      chosenVideo: data?.video ?? (picks === picksWhenSent ? null : undefined),
    }),
  )
}

/** Presents the picked lesson in its modal at once; the section behind it switches 1500 ms later. */
export async function pickNewUserVideo(topic: CourseTopic) {
  const session = currentSession()
  const body = await courseEntranceApi.chooseNewUserVideo(topic).catch(() => undefined)
  const video = body?.data?.video
  if (!video || !isCurrent(session)) return
  updateHome({ presentedVideo: video })
  await new Promise<void>((done) => setTimeout(done, 1500))
  if (!isCurrent(session)) return
  picks++
  updateHome({ chosenVideo: video })
}

function loadTrialCourse(today: string) {
  const request = courseEntranceApi.getClassV2().then(async (body) => {
    const course = trialCourseOf(body)
    return { course, deadline: await trialDeadline(course.countdown, today) }
  })
  return load(
    'trialCourse',
    request.catch(() => undefined),
    (trial) =>
      updateHome({
        trialCourse: trial?.course,
        trialDeadline: trial?.deadline,
        canJoinTrial: trial !== undefined && !trial.course.is_join && trial.course.course_id > 0,
      }),
  )
}

async function loadCourseVideos() {
  const { user, index, home } = store.getState()
  const book = `${user.userInfo.publisher} ${user.userInfo.term}`
  if (home.courseVideos.length > 0 && home.courseVideosFor === book && !index.pyVideoUpdate) return
  await load('courseVideos', getRecommendVideos(), ({ videos }) => {
    if (Array.isArray(videos)) updateHome({ courseVideos: playable(listOf(videos)), courseVideosFor: book })
    store.dispatch(setPyVideoUpdate(false))
  })
}

function loadSyncVideos() {
  const book = bookOf(store.getState().user.userInfo)
  const both = Promise.all([videoApi.getVideoList(gradePosition(book)), homeApi.getVideoView(termPosition(book))])
  return load('syncVideos', both, ([{ data }, { vvs_list }]) => {
    if (data && vvs_list) updateHome({ syncVideos: mostWatched(data, vvs_list) })
  })
}

function loadActivity(type: 1 | 2 | 3, apply: (activity?: VipActivityInfo) => void) {
  const request = vipActivityApi.getVipActivityInfo(type).then(found)
  return load(
    `activity ${type}`,
    request.catch(() => undefined),
    apply,
  )
}

const running = (activity?: VipActivityInfo) => (activity && activity.end_timestamp > Date.now() ? activity : null)

const accountAndLayout = (appVersion: string) => [
  load('modules', homeApi.getModuleList(), ({ modules }) => updateHome({ modules: listIn(modules) })),
  load('guideDoc', courseCatalogueApi.getGuideDoc(), (body) => updateHome({ guideDoc: found(body) })),
  // These two make the server create the day's tasks.
  load('tasks', taskApi.creatUserTask(appVersion)),
  load('tickets', taskApi.postTicketTask()),
  load('notices', fetchNoticeNum(), (count) => store.dispatch(setNoticeNum(count))),
  refreshStars(),
  load('shortcuts', homeApi.getSubEntry({ appVersion }), ({ sec_function_list }) =>
    updateHome({ shortcuts: shortcutsFor(listOf(sec_function_list), thisDevice()) }),
  ),
  load('welfare', homeApi.getTextSetting('bottom_card'), ({ doc_list }) =>
    updateHome({ welfare: welfareOf(listOf(doc_list)) }),
  ),
  load('quote', homeApi.getQuotes(), (quote) => quote.name && updateHome({ quote })),
  loadNewUserOffer(),
]

const recommendations = (appVersion: string) => [
  load('banners', homeApi.getBannerInfo({ appVersion }), ({ banner_list }) => {
    if (Array.isArray(banner_list)) updateHome({ banners: bannersFor(listOf(banner_list), thisDevice()) })
  }),
  loadSyncVideos(),
  load('popUp', courseCatalogueApi.getOpenScreenPop(), (body) => {
    const popUp = found(body)
    if (popUp) updateHome({ popUp: Object.keys(popUp).length > 0 ? popUp : null })
  }),
  loadCourseVideos(),
  load('topicCourses', courseEntranceApi.getRecommendPkgs(3), ({ course_packs }) =>
    updateHome({ topicCourses: listIn(course_packs)?.slice(0, 4) }),
  ),
  loadRanking(false),
]

const coursesAndActivities = (today: string) => [
  loadTrialCourse(today),
  load('formalCourses', courseEntranceApi.getClassOfficial({}), ({ course_packs }) => {
    if (course_packs.length > 0) updateHome({ formalCourses: withFirstLesson(listOf(course_packs)) })
  }),
  load('boughtCourses', courseCatalogueApi.getBoughtCourseList(), (body) => {
    if ('detail' in body) return
    updateHome({ boughtCourses: listOf(body.bought_course_packs) })
    store.dispatch(setCoursePackNum(homeState().boughtCourses.length))
  }),
  load('wrongQuestion', getNewWrongHigh(), (wrongQuestion) => wrongQuestion.id && updateHome({ wrongQuestion })),
  loadActivity(1, (activity) => updateHome({ vipActivity: running(activity) })),
  loadActivity(2, (activity) => updateHome({ isEarning: running(activity) !== null })),
  loadActivity(3, (activity) => updateHome({ bannerActivity: numberOf(activity?.status) })),
]

/** Runs the three request groups. The other tabs hold back their own requests until this has finished once. */
export async function loadHome(today: string) {
  const appVersion = deviceInfoApp._version()
  await Promise.all([...accountAndLayout(appVersion), ...recommendations(appVersion), ...coursesAndActivities(today)])
  store.dispatch(setHomeRequested(true))
}
