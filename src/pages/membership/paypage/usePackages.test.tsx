import { Text } from 'react-native'
import { membershipApi } from '@/core/api'
import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { draw, pass, shownText } from '@/testing/onScreen'
import { usePackages } from './usePackages'

jest.mock('@/core/api/http')

const Offer = () => <Text>{usePackages().data?.map(({ name }) => name)}</Text>

test('a package that may be renewed already is not on sale, also when the last visit could not find out', async () => {
  jest.useFakeTimers()
  let renewal: Promise<unknown> = Promise.reject(new ClientError(-1, ''))
  const purchase_list = ['月卡', '年卡'].map((name, at) => ({ id: at + 1, name, price: 100 }))
  jest
    .mocked(http.get)
    .mockImplementation((path) =>
      path === membershipApi.getRenewal.path ? renewal : Promise.resolve({ purchase_list }),
    )
  await draw(<Offer />)
  await pass(10)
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
  expect(shownText()).toBe('月卡')
})
