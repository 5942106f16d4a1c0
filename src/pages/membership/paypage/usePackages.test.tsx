import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { membershipApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { draw, pass, shownText } from '@/testing/onScreen'
import { usePackages } from './usePackages'

jest.mock('@/core/api/http')

const Offer = () => <Text>{usePackages().data?.map(({ name }) => name)}</Text>

test('a package that may be renewed already is not on sale, also when the last visit could not find out', async () => {
  jest.useFakeTimers()
  let renewal: Promise<unknown> = Promise.reject(new ClientError(-1, ''))
  const purchase_list = [0, 0, 19].map((alipay_sign_price, at) => ({
    ...{ id: at + 1, name: ['月卡', '年卡', '连续包月'][at], price: 100 },
    alipay_sign_price,
  }))
  jest
    .mocked(http.get)
    .mockImplementation((path) =>
      path === membershipApi.getRenewal.path ? renewal : Promise.resolve({ purchase_list }),
    )
  await draw(<Offer />)
  await pass(10)
  expect(shownText()).toBe('月卡年卡')
  await draw(<Text />)

  let respond: (body: unknown) => void = () => {}
  renewal = new Promise((resolve) => {
    respond = resolve
  })
  await draw(<Offer />)
  await pass(10)
  expect(shownText()).toBe('')
  respond({ vip_level: 2 })
  await pass(10)
  expect(shownText()).toBe('月卡连续包月')

  // The user may have chosen it by now.
  renewal = Promise.reject(new ClientError(-1, ''))
  await act(async () => void (await refetch(membershipApi.getRenewal)))
  expect(shownText()).toBe('月卡连续包月')
})

test('who opens the page hears once that the App Store has no products, though it is asked again', async () => {
  jest.useFakeTimers()
  jest.replaceProperty(system, 'os', 'ios')
  const asked = jest.spyOn(Object(phone.modules.InAppPurchase), 'loadProducts')
  phone.appStore.unknownProducts = ['year']
  const purchase_list = [{ id: 1, name: '年卡', apple_identifier: 'year' }]
  jest.mocked(http.get).mockResolvedValue({ purchase_list })
  await draw(<Offer />)
  await pass(10)
  expect(shownText()).toBe('获取支付信息失败，请稍后重试')
  await pass(60_000)
  expect(asked.mock.calls.length).toBeGreaterThan(1)
  expect(shownText()).toBe('')
})
