import { AxiosError } from 'axios'
import { createClient } from './client'
import { isTimeout } from './failures'

test.each([
  ['an answer that came too late', 'timeout', true],
  ['a phone without a network', 'Unable to resolve host', false],
])('Android reports %s by "%s"', async (_, responseText, isLate) => {
  const adapter = () => Promise.reject(new AxiosError('Network Error', 'ERR_NETWORK', undefined, { responseText }))
  const failure = await createClient()
    .get('home', { adapter })
    .catch((error) => error)
  expect(isTimeout(failure)).toBe(isLate)
})
