import { act } from 'react-test-renderer'
import { type CourseCatalogue, courseEntranceApi } from '@/core/api'
import { back, navigate, navigationRef } from '@/core/navigation'
import { WebView } from '@/platform/webView'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import CourseAdvView1Page from '.'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.restoreAllMocks())

const bought = { course_packs: [{ course_pack_id: 7, course_pack_name: '思维课', class_id: 70, is_buy: true }] }
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name)

test('an enrolled user is redirected to the course, unless another screen is on top by then', async () => {
  const answers: ((answer: CourseCatalogue) => void)[] = []
  jest
    .spyOn(courseEntranceApi, 'getOfficialCatalogue')
    .mockImplementation(() => new Promise((done) => answers.push(done)))
  openScreens(['index', 'courseAdvView1'], { courseAdvView1: CourseAdvView1Page })
  act(() => navigate('userProto', { type: 4 }))
  answers[0]?.(bought)
  await pass(0)
  expect(stack()).toEqual(['index', 'courseAdvView1', 'userProto'])

  act(back)
  answers[1]?.(bought)
  await pass(0)
  expect(stack()).toEqual(['index', 'advanceClass1'])
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    course_id: 7,
    isOfficial: true,
    来源: '正式课落地页',
  })
})

test('a failed request for the course shows a retry, which opens the page', async () => {
  const landing_url = 'http://localhost:8100/formalCourse'
  jest
    .spyOn(courseEntranceApi, 'getOfficialCatalogue')
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue({ course_packs: [{ course_pack_id: 7, course_pack_name: '思维课', class_id: 70, landing_url }] })
  const app = openScreens(['index', 'courseAdvView1'], { courseAdvView1: CourseAdvView1Page })
  await pass(0)
  expect(app.root.findAllByProps({ role: 'progressbar' })).toEqual([])

  act(() => app.root.findByProps({ text: '刷新' }).props.onPress())
  await pass(0)
  expect(app.root.findByType(WebView).props.source.uri).toBe(landing_url)
})
