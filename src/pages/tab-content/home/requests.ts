import {
  courseCatalogueApi,
  courseEntranceApi,
  getNewWrongHigh,
  getRecommendVideos,
  homeApi,
  type OrNone,
  signInApi,
  taskApi,
  userApi,
  type VipActivityInfo,
  videoApi,
  vipActivityApi,
} from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import {
  setCoursePackNum,
  setHomeRequested,
  setNoticeNum,
  setPyVideoUpdate,
  setUserStarsAll,
  store,
} from '@/core/store'
import { fetchNoticeNum } from '@/core/user/notices'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { home, welfare } from './data'
import { bannersFor, giftOfToday, mostWatched, playable, shortcutsFor, withFirstLesson } from './rules'

type Request = (isDue: () => boolean) => Promise<void>

/** A request under way, and what its answer changes. One that fails, or brings something else, changes nothing. */
const ask =
  <Answer>(answer: Promise<Answer>, take: (answer: Answer) => void = () => {}): Request =>
  async (isDue) => {
    try {
      const body = await answer
      if (isDue()) take(body)
    } catch {}
  }

/** Nothing where the server says that there is none. */
const found = <Answer extends object>(body: OrNone<Answer>) => ('detail' in body ? undefined : body)

const offer = (type: 1 | 2 | 3) =>
  vipActivityApi
    .getVipActivityInfo(type)
    .then(found)
    .catch(() => undefined)
const running = (activity?: VipActivityInfo) => (activity && activity.end_timestamp > Date.now() ? activity : null)

const askForStars = () =>
  ask(userApi.getUserStars(), ({ stars }) => stars !== undefined && store.dispatch(setUserStarsAll(stars)))

function askForAll(): Record<string, Request> {
  const { user, index } = store.getState()
  const { term, publisher } = user.userInfo
  const { grade, updown } = computeGradeAndUpdown(term)
  const book = `${publisher} ${term}`
  const appVersion = deviceInfoApp._version()
  const phone = { version: appVersion, os: os === 'ios' ? 1 : 0 } as const
  const { courseVideos, courseVideosFor } = home.read()
  const hasCourseVideos = courseVideos.length > 0 && courseVideosFor === book && !index.pyVideoUpdate

  return {
    modules: ask(homeApi.getModuleList(), ({ modules }) => home.change({ modules })),
    banners: ask(homeApi.getBannerInfo({ appVersion }), ({ banner_list }) =>
      home.change({ banners: bannersFor(banner_list, phone) }),
    ),
    shortcuts: ask(homeApi.getSubEntry({ appVersion }), ({ sec_function_list }) =>
      home.change({ shortcuts: shortcutsFor(sec_function_list, phone) }),
    ),

    // The server makes the tasks of the day when it is asked to.
    tasks: ask(taskApi.creatUserTask(appVersion)),
    tickets: ask(taskApi.postTicketTask()),
    notices: ask(fetchNoticeNum(), (count) => store.dispatch(setNoticeNum(count))),
    stars: askForStars(),

    vipActivity: ask(offer(1), (activity) => home.change({ vipActivity: running(activity) })),
    earning: ask(offer(2), (activity) => home.change({ isEarning: running(activity) !== null })),
    bannerActivity: ask(offer(3), (activity) => home.change({ bannerActivity: activity?.status ?? 0 })),

    trialCourse: ask(
      courseEntranceApi.getClassV2().catch(() => undefined),
      (trialCourse) =>
        home.change({
          trialCourse,
          isTrialOpen: trialCourse !== undefined && !trialCourse.is_join && trialCourse.course_id > 0,
        }),
    ),
    guide: ask(courseCatalogueApi.getGuideDoc(), (guide) => home.change({ guide: found(guide) })),
    popUp: ask(courseCatalogueApi.getOpenScreenPop(), (popUp) => home.change({ popUp: found(popUp) })),
    newUserOffer: ask(courseEntranceApi.getNewUserVideo(), ({ data }) => home.change({ newUserOffer: data ?? null })),

    formalCourses: ask(courseEntranceApi.getClassOfficial({}), ({ course_packs }) => {
      if (course_packs.length > 0) home.change({ formalCourses: withFirstLesson(course_packs) })
    }),
    boughtCourses: ask(courseCatalogueApi.getBoughtCourseList(), (body) => {
      const answer = found(body)
      if (!answer) return
      const boughtCourses = answer.bought_course_packs ?? []
      store.dispatch(setCoursePackNum(boughtCourses.length))
      home.change({ boughtCourses })
    }),
    topicCourses: ask(courseEntranceApi.getRecommendPkgs(3), ({ course_packs }) =>
      home.change({ topicCourses: course_packs?.slice(0, 4) }),
    ),
    ...(!hasCourseVideos && {
      courseVideos: ask(getRecommendVideos(), ({ videos }) => {
        home.change({ courseVideos: playable(videos), courseVideosFor: book })
        store.dispatch(setPyVideoUpdate(false))
      }),
    }),
    syncVideos: ask(
      Promise.all([
        videoApi.getVideoList({ grade, updown, publisher }),
        homeApi.getVideoView({ publisher, semester: term }),
      ]),
      ([{ data }, { vvs_list }]) => home.change({ syncVideos: mostWatched(data, vvs_list) }),
    ),

    wrongQuestion: ask(getNewWrongHigh(), (wrongQuestion) => wrongQuestion.id && home.change({ wrongQuestion })),
    ranking: () => loadRanking(false),
    quote: ask(homeApi.getQuotes(), (quote) => quote.name && home.change({ quote })),
    welfare: ask(homeApi.getTextSetting('bottom_card'), ({ doc_list }) => {
      const [title, desc, button] = doc_list.map(({ char_desc }) => char_desc)
      const isWhole = title !== undefined && desc !== undefined && button !== undefined
      home.change({ welfare: isWhole ? { title, desc, btn_name: button } : welfare })
    }),
  }
}

const inThisSession = () => {
  const session = currentSession()
  return () => isCurrent(session)
}

let runs = 0
/** The newest run that has answered, for each request. */
const answered: Record<string, number> = {}

/** Asks for all that the home shows. Other tabs wait with their own requests until that was done once. */
export async function loadHome() {
  const isSameUser = inThisSession()
  const run = ++runs
  const answer = ([name, request]: [string, Request]) =>
    request(() => {
      const isDue = isSameUser() && run >= (answered[name] ?? 0)
      if (isDue) answered[name] = run
      return isDue
    })
  await Promise.all(Object.entries(askForAll()).map(answer))
  store.dispatch(setHomeRequested(true))
}

/** The balance, after a gift. */
export const loadStars = () => askForStars()(inThisSession())

/** Whether the gift for today's signing in is waiting. Visitors are told too. */
export const loadGift = () =>
  ask(signInApi.getSignInInfo(), (info) => home.change({ hasGift: giftOfToday(info) }))(inThisSession())

/** The ranking; with `isNew` the page that draws it is to begin anew. */
export async function loadRanking(isNew: boolean) {
  const { user_id } = store.getState().user.userInfo
  if (!user_id) return
  if (isNew) {
    home.change({ isRankingNew: true })
    setTimeout(() => home.change({ isRankingNew: false }), 10)
  }
  const answer = ask(homeApi.getRankingList(user_id), ({ wrong_rank_list }) =>
    home.change({ ranking: wrong_rank_list ?? [] }),
  )
  await answer(inThisSession())
}
