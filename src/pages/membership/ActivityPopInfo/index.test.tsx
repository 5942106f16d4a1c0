import { vipActivityApi } from '@/core/api'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import ActivityPopInfoPage from '.'

test('names a price only for an activity that exists', async () => {
  jest.useFakeTimers()
  const answer = jest.spyOn(vipActivityApi, 'getVipActivityInfo')
  const open = async () => {
    const { root } = openScreens(['index', 'ActivityPopInfo'], { ActivityPopInfo: ActivityPopInfoPage })
    await pass(0)
    return root.findAll((node) => typeof node.type === 'string').flatMap(({ children }) => children.filter(isText))
  }
  const isText = (child: unknown) => typeof child === 'string'

  answer.mockResolvedValue({ detail: { code: 0, msg: '' } })
  const none = await open()
  expect(none).toContain('活动已经结束了哦～')
  expect(none).not.toContain('元开通VIP会员')

  answer.mockResolvedValue({ status: 0, price: 990, vip_id: 1, end_timestamp: Date.now() + 60_000, award_list: [] })
  expect(await open()).toEqual(expect.arrayContaining(['9.9', '元开通VIP会员', '立即开通']))
})
