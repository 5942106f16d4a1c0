import { phone } from '@/platform/phone'
import { draw, press } from '@/testing/onScreen'
import { BugVipCoinModal } from '.'

test('the prompt reports its showing, and the click before the opener hears of it', async () => {
  jest.useFakeTimers()
  const confirm = () => phone.events.push(['confirm'])
  await draw(<BugVipCoinModal show cancel={() => {}} confirm={confirm} sourcePage="专题详情页" />)
  await press('马上前往')
  expect(phone.events).toMatchObject([
    ['sensorsTrack', 'py_MODALSHOW', { modal_name: '开通会员弹窗' }],
    ['sensorsTrack', 'py_CLICK', { btn_name: '专题详情页_开通会员弹窗_马上前往' }],
    ['confirm'],
  ])
})
