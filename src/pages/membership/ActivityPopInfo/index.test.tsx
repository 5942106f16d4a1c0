import { Image } from 'expo-image'
import { act } from 'react-test-renderer'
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

test('the pictures of the gifts are requested again after a failure', async () => {
  jest.useFakeTimers()
  const gift = { name: '星光值', count: 50, frame: '/frame.png', icon: '/star.png' }
  const offer = { status: 0, price: 990, vip_id: 1, end_timestamp: Date.now() + 600_000, award_list: [gift] }
  jest.spyOn(vipActivityApi, 'getVipActivityInfo').mockResolvedValue(offer)
  const { root } = openScreens(['index', 'ActivityPopInfo'], { ActivityPopInfo: ActivityPopInfoPage })
  await pass(0)
  const pictures = () => root.findAllByType(Image).filter(({ props }) => [gift.frame, gift.icon].includes(props.source))
  const failed = pictures()
  expect(failed).toHaveLength(2)
  act(() => {
    for (const picture of failed) picture.props.onError?.({})
  })
  await pass(20_000)
  expect(pictures().filter((picture) => !failed.includes(picture))).toHaveLength(2)
})
