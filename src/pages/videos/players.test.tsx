import { createRef } from 'react'
import { act, type ReactTestRenderer } from 'react-test-renderer'
import { courseEntranceApi } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import * as http from '@/core/api/http'
import { type CourseVideo, navigationRef } from '@/core/navigation'
import { ClientError } from '@/core/session/failures'
import { storage } from '@/core/storage'
import { setIsEyecare, setIsVip, setLogin, setLogout, setUserInfo, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { CourseVideoPlayer, type CourseVideoPlayerHandle } from '@/player/course/CourseVideoPlayer'
import { syncPosition } from '@/player/storedPosition'
import { useUnsentReports } from '@/shell/useUnsentReports'
import { endVideo, loadVideo, newestVideo, progressTo } from '@/testing/fakeVideo'
import { pass } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import NewVideoBoxPage from './newVideoBox'
import VideoContentPage from './videoContent'

jest.useFakeTimers()
jest.mock('@/platform/video', () => require('@/testing/fakeVideo'))
jest.mock('@/core/navigation/whenIdle')
jest.mock('@/player/SeekBar', () => ({ SeekBar: () => null }))
jest.mock('@/core/api/http', () => ({
  ...jest.requireActual('@/core/api/http'),
  get: jest.fn(async () => ({})),
  post: jest.fn(async () => ({})),
  put: jest.fn(async () => ({ stars: 5 })),
}))

let app: ReactTestRenderer
const sent = (path: string) =>
  [...jest.mocked(http.post).mock.calls, ...jest.mocked(http.put).mock.calls]
    .filter(([to]) => to === path)
    .map(([, body]) => body)
const reports = () => sent('py/course/feedback/video')
const find = (name: string) =>
  app.root.findAll(({ props }) => props.onPress && [props.text, props.label].includes(name))
const press = (name: string) => act(async () => find(name).at(-1)?.props.onPress())
const open = (route: string, params: object) => act(async () => navigationRef.navigate(route, params))
const leave = () => act(async () => navigationRef.goBack())
const leaveApp = () =>
  act(async () => {
    phone.background()
    phone.foreground()
  })

beforeEach(async () => {
  phone.os = 'android'
  app = openScreens(['index'], { videoContent: VideoContentPage, newVideoBox: NewVideoBoxPage })
  await act(async () => void store.dispatch(setLogin()))
  jest.clearAllMocks()
})

describe('the sync player', () => {
  const video = { videoname: '周长', videourl: '/a.mp4', zsd_names: ['周长'], videoCurrentInfo: { videonumber: 7 } }

  test('resumes, and on leaving reports and stores the position for this video only', async () => {
    await open('videoContent', { ...video, type: 'syncLearn', currentTime: 20 })
    await loadVideo(100)
    expect(newestVideo().seeks).toEqual([20])
    await pass(5000)
    await progressTo(25)
    await leave()
    expect(reports()).toEqual([
      {
        course_id: 0,
        class_id: 0,
        name_id: 7,
        feedback_type: 2,
        play_duration: 5,
        play_percentage: 25,
        operations: [],
      },
    ])
    expect([await syncPosition.load('7'), await syncPosition.load(8)]).toEqual([25, undefined])
  })

  test.each([
    ['watched slowly', 25, '首页', [expect.objectContaining({ video_name: '周长', progress: 125 })]],
    ['watched for exactly 80 %', 16, '首页', []],
    ['opened by the game', 25, 'Pindo酷跑', []],
  ])('completion of a video %s', async (_, seconds, sourcePage, expected) => {
    await open('videoContent', { ...video, sourcePage })
    await loadVideo(20)
    await pass(seconds * 1000)
    await endVideo()
    await endVideo()
    expect(sent('user/video/completion')).toEqual(expected)
  })

  const earn = (stars: number) => async () => ({ stars })
  const fail = () => Promise.reject(new ClientError(-1, ''))

  test.each([
    ['for the first time completes', [earn(5)], 1],
    ['again doesn’t complete', [earn(0)], 0],
    ['for the first time, but whose response is lost, completes', [fail, earn(0)], 1],
  ])('a video that is watched %s the day’s tasks', async (_, answers, times) => {
    const Reports = () => {
      useUnsentReports()
      return null
    }
    openScreens(['index'], { index: Reports, videoContent: VideoContentPage })
    await open('videoContent', video)
    await loadVideo(20)
    await pass(20_000)
    for (const answer of answers) jest.mocked(http.put).mockImplementationOnce(answer)
    await endVideo()
    await pass(60_000)
    expect(sent('user/video/completion')).toHaveLength(answers.length)
    expect([sent('task/progress/id/template'), sent('competition/ticket/progress/id/template')]).toMatchObject([
      Array(times).fill({ template_id: 130 }),
      Array(times).fill({ template_id: 3 }),
    ])
  })

  test('counts as watched whole although another screen covered it, and each second is reported once', async () => {
    await open('videoContent', video)
    await loadVideo(20)
    await pass(17_000)
    await open('webContent', {})
    await leave()
    await loadVideo(20)
    await pass(3000)
    await endVideo()
    await leave()
    expect(sent('user/video/completion')).toMatchObject([{ progress: 100 }])
    expect(sent('home/video_play')).toMatchObject([{ times: 17 }, { times: 3 }])
  })

  test('reports also when the app goes to the background, but no second twice', async () => {
    await open('videoContent', video)
    await loadVideo(20)
    await pass(3000)
    for (let times = 0; times < 2; times++) await leaveApp()
    expect(sent('home/video_play')).toMatchObject([{ times: 3 }])
    await pass(2000)
    await leave()
    await leaveApp()
    expect(sent('home/video_play')).toMatchObject([{ times: 3 }, { times: 2 }])
  })

  test('plays on from the trial’s cut once the membership is known', async () => {
    await open('videoContent', { ...video, videoCurrentInfo: { videonumber: 7, vip_level: 1 } })
    await loadVideo(100)
    await progressTo(31)
    await pass(5000)
    expect(newestVideo().paused).toBe(true)
    await act(async () => void store.dispatch(setIsVip(true)))
    expect(newestVideo()).toMatchObject({ paused: false, seeks: [] })
    await act(async () => void store.dispatch(setIsVip(false)))
  })

  test('asks a visitor to log in at the end, and reports nothing', async () => {
    await act(async () => void store.dispatch(setLogout()))
    await open('videoContent', video)
    await loadVideo(20)
    await pass(20_000)
    await endVideo()
    expect(find('立即登录')).not.toHaveLength(0)
    await press('关闭')
    expect(topScreen()[0]).toBe('index')
    expect([...sent('home/video_play'), ...sent('user/video/completion')]).toEqual([])
  })

  test("ignores the course players' speed, and stays paused after the eye-care rest", async () => {
    await storage.save({ key: 'setSpeedIndex', data: 1, expires: null })
    await open('videoContent', video)
    await loadVideo(20)
    expect(newestVideo()).toMatchObject({ rate: 1, paused: false })
    for (const isResting of [true, false]) await act(async () => void store.dispatch(setIsEyecare(isResting)))
    expect(newestVideo().paused).toBe(true)
  })
})

describe('the course players', () => {
  const lesson: CourseVideo = {
    _id: { $oid: 'a' },
    url: '/a.mp4',
    course_id: 3,
    class_id: 30,
    actions: [{ type: '4', answers: 0, time: '00:10' }],
  }
  const handle = createRef<CourseVideoPlayerHandle>()

  async function embed() {
    const Page = () => (
      <CourseVideoPlayer
        videos={lesson}
        onRef={handle}
        course_type="专题课"
        classStart
        is_enable
        isHomeIn
        btnText="进入课堂"
        goPlay={() => {}}
        isFullScreenChange={(_, validTime) =>
          navigationRef.navigate('newVideoBox', { ...lesson, url: '/full.mp4', isToFull: true, validTime })
        }
      />
    )
    app = openScreens(['index', 'advanceClass2'], { advanceClass2: Page, newVideoBox: NewVideoBoxPage })
    await loadVideo(300)
    await progressTo(79.3, 79.65, 80)
  }

  test('full screen takes over position and watch time, and alone reports them', async () => {
    await embed()
    await press('全屏')
    await loadVideo(300)
    expect(newestVideo()).toMatchObject({ uri: '/full.mp4', seeks: [80], paused: false })
    await progressTo(80.35)
    await leave()
    expect(newestVideo).toThrow('No video')
    await leave()
    expect(reports()).toMatchObject([{ name_id: 'a', course_id: 3, play_duration: expect.closeTo(1.05) }])
  })

  test('the embedded player reports a lesson once until it plays again, and is silent under another screen', async () => {
    await embed()
    await act(async () => handle.current?.feedBakHandler())
    await open('webContentVideo', {})
    expect(newestVideo().paused).toBe(true)
    expect(reports()).toMatchObject([{ name_id: 'a', feedback_type: 1, play_duration: expect.closeTo(0.7) }])
    await leave()
    await progressTo(80.35)
    await leave()
    expect(reports()).toMatchObject([{}, { name_id: 'a', play_duration: expect.closeTo(1.05) }])
  })

  test.each([
    ['full-screen', 'android', () => open('newVideoBox', lesson)],
    ['embedded', 'ios', embed],
  ] as const)('the %s player on %s reports also in the background, unknown to analytics', async (_, os, start) => {
    phone.os = os
    await start()
    await loadVideo(300)
    await progressTo(80, 80.35)
    const tracked = () => phone.events.filter(([, event]) => event === 'py_video_PLAY').length
    const before = tracked()
    for (let times = 0; times < 2; times++) await leaveApp()
    expect([reports().length, tracked() - before]).toEqual([1, 0])
    await progressTo(80.7)
    await leave()
    expect([reports().length, tracked() - before]).toEqual([2, 1])
  })

  test('a lesson that ends without a network earns its points once it is back', async () => {
    const { userInfo } = store.getState().user
    await act(async () => void store.dispatch(setUserInfo({ ...userInfo, user_id: '1' })))
    jest.mocked(http.post).mockRejectedValue(new ClientError(-1, ''))
    await open('newVideoBox', { ...lesson, course_pack_type: '专题课' })
    await loadVideo(1)
    await progressTo(0.1, 0.4, 0.7, 1)
    await leave()
    jest.mocked(http.post).mockResolvedValue({})
    await pass(60_000)
    expect([sent('py/course/rank/reward').length, reports().length]).toEqual([2, 2])
    await act(async () => void store.dispatch(setUserInfo(userInfo)))
  })

  test('a course reloads once the server knows what was watched', async () => {
    await open('newVideoBox', lesson)
    await loadVideo(300)
    let answer: (body: object) => void = () => {}
    jest.mocked(http.post).mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve
      }),
    )
    await leave()
    const key = [courseEntranceApi.getOfficialCatalogue.path]
    queryClient.setQueryData(key, {})
    const isOld = () => queryClient.getQueryState(key)?.isInvalidated
    expect(isOld()).toBe(false)
    await act(async () => answer({}))
    expect(isOld()).toBe(true)
  })

  test('an answer is reported once, and the lesson goes on a second later', async () => {
    await open('newVideoBox', lesson)
    await loadVideo(300)
    await progressTo(9.8, 10.15)
    await pass(2500)
    await press('√')
    await press('×')
    expect(sent('aiedu/question/next')).toMatchObject([{ timuindex: 0, answer_result: 1, time_elapsed: 2 }])
    expect(newestVideo().paused).toBe(true)
    await pass(1000)
    await progressTo(10.45)
    expect(newestVideo().paused).toBe(false)
  })

  test('a lesson that breaks off falls silent, and a retry goes on from there', async () => {
    await open('newVideoBox', lesson)
    await loadVideo(300)
    await progressTo(42)
    await act(async () => newestVideo().onError())
    expect(newestVideo().paused).toBe(true)
    await press('重试')
    await loadVideo(300)
    expect(newestVideo()).toMatchObject({ seeks: [42], paused: false })
  })

  test('with a name_id the report tells the position and names no course, and its event names the player’s page', async () => {
    await open('newVideoBox', { ...lesson, name_id: 9, feedback_type: 2 })
    await loadVideo(300)
    await progressTo(150)
    await leave()
    expect(reports()).toEqual([{ name_id: 9, feedback_type: 2, play_duration: 0, play_percentage: 50, operations: [] }])
    const told = phone.events.findLast(([, event]) => event === 'py_video_PLAY')
    expect(told?.[2]).toMatchObject({ page_name: '培优视频播放页' })
  })
})
