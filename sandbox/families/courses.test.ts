/*
 * Checks that the course answers agree with the content behind them and with what the app shows.
 * The first test goes through the started app and a whole sandbox; the grade test calls the
 * handlers directly with calls it builds itself. The others walk the course content, one run for
 * each course.
 */
import { startApp } from '../../src/testing/startApp'
import { createSandbox, demoLogin } from '..'
import { coinPriceOf, lessonsIn, topicCourses } from '../content/courses'
import { lessonVideo } from '../content/lessons'
import { scripts } from '../content/lessons/scripts'
import { IN_PRACTICE, questionsFor, recipesOf } from '../content/questions'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { courseFamily } from './courses'
import { allCourses } from './enrolments'
import { homeOfferFamily } from './homeOffers'

test('the open-screen banner shows once, at the first restart after a login, and its image exists', async () => {
  const sandbox = createSandbox()
  const app = startApp(sandbox)
  await app.boot()
  await app.login(demoLogin.phone, demoLogin.code)
  const { courseCatalogueApi }: typeof import('@/core/api') = require('@/core/api')
  const ask = async () => (await courseCatalogueApi.getOpenBanner({ app_version: '7.8.1', os: 0 })).image_url

  // The awaits in this array run one after another, which matters because the handler counts
  // requests: the first and third get no picture, the second does.
  const pictures = [await ask(), await ask(), await ask()]
  expect(pictures).toEqual([undefined, expect.any(String), undefined])
  const { status } = await sandbox.fetch(new Request(pictures[1] as string))
  expect(status).toBe(200)
})

test.each(topicCourses)('every topic of $name shows the coin price that the sandbox charges', (course) => {
  // Each topic is priced by its own lessons at 40 coins apiece, so the topics of a course must be
  // equally long. Five lessons would make 200.
  for (const { lessons } of course.topics) expect(40 * lessons.length).toBe(coinPriceOf(course))
})

test.each(allCourses)(
  'every lesson of $name plays the recording of its name and has questions of its own',
  (course) => {
    for (const { id, name, point } of lessonsIn(course)) {
      const { url } = lessonVideo(id, name, '')
      // The slashes around the key stop it from matching a part of a longer folder name.
      expect(scripts.find(({ key }) => url.includes(`/${key}/`))?.title).toBe(name)
      expect(recipesOf(point)).not.toEqual([])
      expect(questionsFor(point, 5, IN_PRACTICE)).toHaveLength(IN_PRACTICE)
    }
  },
)

test.each([1, 2, 3, 4, 5, 6])('a child of grade %i is offered only courses for its grade', (grade) => {
  const people = createPeople(keyPair())
  const call = (body = {}) => {
    const { account } = people.accountOf('phone_num', JSON.stringify(body))
    // gradeOf halves the term and rounds up, so term 6 gives grade 3.
    account.user.term = 2 * grade
    return { account, now: Date.now(), origin: '', query: {}, body }
  }
  const trial = courseFamily['GET py/course/entrance/v2']?.(call())
  const formal = courseFamily['GET py/course/entrance/formal']?.(call())
  const topics = courseFamily['GET py/course/entrance/topic/v2']?.(call())
  const packs = [...(formal?.course_packs ?? []), ...(topics?.course_packs ?? [])]
  // The handler refuses a second pick, so these go through only if each call brings an account
  // without a race subject.
  const subjects = [1, 2, 3].map(
    (chose_type) => homeOfferFamily['POST py/course/rank/choose/course']?.(call({ chose_type })).data,
  )

  const ids = [trial?.course_id, ...packs.map(({ course_pack_id }) => course_pack_id)]
  const names = subjects.map((subject) => subject?.course_pack_name)
  const offered = allCourses.filter(({ id, name }) => ids.includes(id) || names.includes(name))
  // Without this minimum the next check would also pass on an empty list.
  expect(offered.length).toBeGreaterThanOrEqual(4)
  expect(offered.filter(({ grades: [first, last] }) => grade < first || last < grade)).toEqual([])
})
