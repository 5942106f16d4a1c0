import { reportApi, syncLearnApi, userApi } from '@/core/api'
import { ClientError } from '@/core/session/failures'
import { phone } from '@/platform/phone'
import { draw, pass, shownText } from '@/testing/onScreen'
import SyncTestReportPage from '.'

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useRoute: () => ({ params: { name_id: 1, do_type: 2003 } }),
}))

const refusal = { status: 400, config: {}, data: { detail: { msg: '已经领过啦' } } }

test.each([
  ['of 30', () => Promise.resolve({ data: { star_value: 30 } }), '30做题奖励', ['1:30']],
  ['that was claimed before', () => Promise.reject(refusal), '0做题奖励', []],
  ['whose response is lost', () => Promise.reject(new ClientError(-1, '')), '–做题奖励', []],
])('a reward %s shows what is known of it, and only stars are an award', async (_, claim, text, awards) => {
  phone.events.length = 0
  jest.useFakeTimers()
  jest.spyOn(syncLearnApi, 'getReward').mockImplementation(claim)
  jest.spyOn(userApi, 'getUserStars').mockResolvedValue({ stars: 1 })
  const data = { name: '《加法》', level: 'A', score: { current: 86, total: 100 }, time_elapsed: 65, anslogs: [0] }
  jest.spyOn(reportApi, 'getPracticeReportInfoV2').mockResolvedValue(JSON.parse(JSON.stringify({ data })))
  await draw(<SyncTestReportPage />)
  await pass(10)
  expect(shownText()).toContain(text)
  const told = phone.events.filter(([, event]) => event === 'sync_TEST_REPORT')
  expect(told.map(([, , about]) => Object(about).award)).toEqual(awards)
})
