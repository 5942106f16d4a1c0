import { Fragment } from 'react'
import { act } from 'react-test-renderer'
import { isStored, storage } from '@/core/storage'
import { phone } from '@/platform/phone'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import ImproveInfo from '.'

const away = Promise.reject(new Error('away'))
away.catch(() => {})

const tag = (txt: string) => ({ code: txt, txt })
const online = {
  'unit/publisher': { publisher_list: [1, 2, 255] },
  'unit/term': { term_list: [1, 2, 3, 4] },
  'user/interest/tags_role': {
    child: [{ question: '孩子要什么？', interest_tags: ['计算', '图形', '应用题', '游戏'].map(tag) }],
    parent: [{ question: '你要什么？', interest_tags: ['闯关'].map(tag) }],
  },
  'user/study_info/v2': {},
}
let mockAnswers: Record<string, unknown>
const mockAsked = jest.fn()

jest.mock('@/core/api/http', () => {
  const answer = async (path: string, body?: object) => {
    mockAsked(path, body)
    if (!(path in mockAnswers)) throw new Error(`no answer to ${path}`)
    return mockAnswers[path]
  }
  return { get: answer, post: answer, put: answer }
})

/** The back arrow has no text. */
const BACK = ''
const onSuccess = jest.fn()
const sent = () => mockAsked.mock.calls.filter(([path]) => path === 'user/study_info/v2').map(([, body]) => body)
const isRemembered = () => isStored('haveSetGradeAndPubliser')

async function begin(answers: Record<string, unknown> = {}) {
  mockAnswers = { ...online, ...answers }
  await draw(<ImproveInfo onSuccess={onSuccess} />)
}
async function answer(...texts: string[]) {
  for (const text of texts) await press(text)
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  phone.reset()
  await storage.remove({ key: 'haveSetGradeAndPubliser' })
})

test.each([
  ['北师大', 1],
  ['苏教版', 2],
  ['通用版', 2],
])('a child with the edition %s is taught as edition %i', async (edition, publisher) => {
  await begin()
  await answer('学生', '二年级', edition)
  expect(shownText()).toContain('你要什么？(多选,最多3个)')
  await answer('闯关', '我选好了')
  expect(sent()).toEqual([{ publisher, grade: 2, role: 0 }])
  expect(await isRemembered()).toBe(true)
})

test('up to three interests are chosen, and at least one', async () => {
  await begin()
  await answer('家长帮您快速了解Tavrin', '一年级', '北师大', '我选好了')
  expect(shownText()).toContain('最少选择一个哦')
  expect(await isRemembered()).toBe(false)
  await answer('计算', '图形', '应用题', '游戏')
  expect(shownText()).toContain('最多选择3个')
  await answer('图形', '游戏', '我选好了')
  expect(phone.events).toContainEqual([
    'sensorsTrack',
    'login_improveinfo_CLICK',
    expect.objectContaining({ purpose: '计算,应用题,游戏' }),
  ])
})

test('the last step finishes exactly once, by timeout or by a press', async () => {
  await begin()
  await answer('学生', '一年级', '北师大', '闯关', '我选好了')
  // Going back and forward again restarts the countdown.
  await pass(900)
  await answer(BACK, '我选好了')
  await pass(4900)
  expect(onSuccess).not.toHaveBeenCalled()
  await pass(100)
  await answer('开启学习之旅(0s)')
  expect(onSuccess).toHaveBeenCalledTimes(1)

  await begin()
  await answer('学生', '一年级', '北师大', '闯关', '我选好了')
  await pass(2000)
  await answer(BACK, '开启学习之旅(3s)')
  await pass(5000)
  expect(onSuccess).toHaveBeenCalledTimes(2)
})

test('Android’s back key goes back a step, and belongs to the root tabs at the first one', async () => {
  const pressKey = () => act(async () => phone.back())
  await begin()
  await answer('学生', '二年级')
  expect(shownText()).toContain('你现在所用的教材是？')
  await pressKey()
  expect(shownText()).not.toContain('你现在所用的教材是？')
  await pressKey()
  expect(shownText()).not.toContain('你现在几年级了？')
  expect(phone.hasExited).toBe(false)
  await pressKey()
  expect(phone.hasExited).toBe(true)
})

test('it does not finish after being closed', async () => {
  await begin()
  await answer('学生', '一年级', '北师大', '闯关', '我选好了')
  await draw(<Fragment />)
  await pass(6000)
  expect(onSuccess).not.toHaveBeenCalled()
})

test('an interests question without its tags can be passed', async () => {
  await begin({ 'user/interest/tags_role': { parent: [{ question: '你要什么？' }] } })
  await answer('学生', '一年级', '北师大', '我选好了')
  await pass(5000)
  expect(onSuccess).toHaveBeenCalledTimes(1)
})

test('failed lists can be retried, and no interest is required when none is offered', async () => {
  await begin({ 'unit/term': away, 'unit/publisher': away, 'user/interest/tags_role': away })
  await answer('学生')
  expect(shownText()).toContain('网络开小差了')
  mockAnswers = { ...online, 'user/interest/tags_role': { child: [], parent: [] }, 'user/study_info/v2': away }
  await answer('刷新', '二年级', '人教版')
  expect(shownText()).toContain('网络开小差了')
  await answer('我选好了')
  expect(shownText()).toContain('提交信息时出错')
  await pass(5000)
  expect(onSuccess).toHaveBeenCalledTimes(1)
  expect(await isRemembered()).toBe(true)
})
