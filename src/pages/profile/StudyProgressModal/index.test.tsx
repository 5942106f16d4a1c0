import { Fragment } from 'react'
import { act } from 'react-test-renderer'
import { isStored, loadOr, storage } from '@/core/storage'
import { setFirstOpenStatus, setLogin, setLogout, setUserInfo, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { StudyProgressModal } from '.'

const CHOICE = 'haveSetGradeAndPubliser'
const lists = { 'unit/publisher': { publisher_list: [1, 2, 255] }, 'unit/term': { term_list: [1, 2, 3, 4, 5, 6] } }
let mockAnswers: Record<string, unknown>
const mockSaved = jest.fn()

jest.mock('@/core/api/http', () => {
  const answer = async (path: string) => {
    if (!(path in mockAnswers)) throw Object.assign(new Error('away'), { isAxiosError: true })
    return mockAnswers[path]
  }
  const put = async (path: string, body: object) => {
    mockSaved(path, body)
    return answer(path)
  }
  return { get: answer, post: answer, put }
})

const onSuccess = jest.fn()
async function open() {
  await draw(<Fragment />)
  await draw(<StudyProgressModal show onSuccess={onSuccess} />)
}
const answer = async (...texts: string[]) => {
  for (const text of texts) await press(text)
}
const events = (name: string) => phone.events.filter(([, event]) => event === name).map(([, , told]) => told)

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  phone.reset()
  mockAnswers = { ...lists, 'user/study_info': {} }
  await storage.remove({ key: CHOICE })
  await storage.remove({ key: 'localPublisher' })
  const { userInfo } = store.getState().user
  act(() => {
    store.dispatch(setUserInfo({ ...userInfo, publisher: 2, term: 6, role: 1 }))
    store.dispatch(setLogin())
  })
})

test('it preselects the account’s level only if a choice was recorded', async () => {
  await open()
  await answer('学生', '提交')
  expect(shownText()).toContain('请设置年级、学期与版本信息')
  expect(mockSaved).not.toHaveBeenCalled()

  await storage.save({ key: CHOICE, data: true, expires: null })
  await open()
  await answer('一年级', '提交')
  expect(mockSaved).toHaveBeenCalledWith('user/study_info', { publisher: 2, term: 2, study_unit_num: 1, role: 1 })
  expect(onSuccess).toHaveBeenCalledTimes(1)
})

test('the back key leads back a step, and out, also on the first day without a network', async () => {
  const leave = jest.fn()
  act(() => void store.dispatch(setFirstOpenStatus(true)))
  mockAnswers = {}
  await draw(<StudyProgressModal show onSuccess={onSuccess} onBcakdropPress={leave} />)
  await answer('学生')
  for (const times of [0, 1]) {
    await act(async () => phone.back())
    expect(leave).toHaveBeenCalledTimes(times)
  }
  expect(onSuccess).not.toHaveBeenCalled()
})

test('lists that load late do not overwrite the selection', async () => {
  await storage.save({ key: CHOICE, data: true, expires: null })
  let arrive = (_: object) => {}
  mockAnswers['unit/publisher'] = new Promise((done) => {
    arrive = done
  })
  await open()
  await answer('学生', '北师大', '上册')
  arrive(lists['unit/publisher'])
  await pass(0)
  expect(shownText()).toContain('苏教版')
  await answer('提交')
  expect(mockSaved).toHaveBeenCalledWith('user/study_info', { publisher: 1, term: 5, study_unit_num: 1, role: 0 })
})

test('lists and a save that failed can be tried again', async () => {
  mockAnswers = {}
  await open()
  expect(events('点击_学习进度弹窗_下一步')).toEqual([{ 身份: '家长', 数据请求情况: '失败', 失败原因: 'away' }])
  const refused = Promise.reject({ config: {}, status: 400, data: { detail: { code: 1 } } })
  refused.catch(() => {})
  mockAnswers = { ...lists, 'user/study_info': refused }
  await answer('刷新', '学生', '苏教版', '三年级', '下册', '提交')
  expect(shownText()).toContain('修改年级信息出了点问题，请稍后再试哦！')
  delete mockAnswers['user/study_info']
  await answer('提交')
  expect(shownText()).toContain('没有收到结果')
  expect(onSuccess).not.toHaveBeenCalled()
  expect(await isStored(CHOICE)).toBe(false)

  mockAnswers['user/study_info'] = {}
  await answer('提交')
  expect(onSuccess).toHaveBeenCalledTimes(1)
  expect(await isStored(CHOICE)).toBe(true)
})

test('a late save doesn’t close the modal once it has been opened again', async () => {
  await storage.save({ key: CHOICE, data: true, expires: null })
  let arrive = (_: object) => {}
  mockAnswers['user/study_info'] = new Promise((done) => {
    arrive = done
  })
  await open()
  await answer('学生', '提交')
  await open()
  arrive({})
  await pass(0)
  expect(mockSaved).toHaveBeenCalledTimes(1)
  expect(onSuccess).not.toHaveBeenCalled()
})

test('the choice of a visitor stays on the phone, and a login starts anew', async () => {
  act(() => {
    store.dispatch(setLogout())
  })
  await open()
  await answer('家长', '苏教版', '二年级', '上册')
  act(() => {
    store.dispatch(setLogin())
  })
  await answer('提交')
  expect(shownText()).toContain('请设置年级、学期与版本信息')

  act(() => {
    store.dispatch(setLogout())
  })
  await answer('家长', '苏教版', '二年级', '上册', '提交')
  expect(onSuccess).toHaveBeenCalledTimes(1)
  expect(mockSaved).not.toHaveBeenCalled()
  expect(await loadOr('localPublisher', {})).toEqual({ publisher: 255, term: 3, study_unit_num: 1, role: 1 })
})
