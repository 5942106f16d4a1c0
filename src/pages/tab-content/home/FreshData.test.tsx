import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { HOUR } from '@/core/utils/time'
import { draw, pass } from '@/testing/onScreen'
import { FreshData } from './FreshData'

jest.mock('@/core/api/http')

test('what the sections lack is requested again within seconds, the rest later, and all of it rarely in the end', async () => {
  jest.useFakeTimers()
  jest.spyOn(Math, 'random').mockReturnValue(0.5)
  const asked: string[] = []
  const fail = async (path: string) => {
    asked.push(path)
    throw new ClientError(503, '')
  }
  jest.mocked(http.get).mockImplementation(fail)
  jest.mocked(http.post).mockImplementation(fail)
  const counts = () =>
    ['py/course/bought', 'py/course/guide_doc'].map((path) => asked.filter((one) => one === path).length)

  await draw(<FreshData />)
  await pass(9000)
  expect(counts()).toEqual([3, 1])
  await pass(2 * HOUR)
  asked.length = 0
  await pass(HOUR)
  expect(counts()).toEqual([12, 12])
})
