import { loadToken } from '@/core/session/secrets'
import { storage } from '@/core/storage'
import { MINUTE } from '@/core/utils/time'
import { draw, pass } from '@/testing/onScreen'
import { enterAccount } from './boot'
import { useStoredLogin } from './useStoredLogin'

jest.mock('./boot', () => ({ enterAccount: jest.fn(async () => undefined) }))

const SECOND = 1000

test('a stored login is in within a minute after a long outage', async () => {
  jest.useFakeTimers()
  jest.spyOn(Math, 'random').mockReturnValue(0.9)
  for (const key of ['token', 'aesKey']) await storage.save({ key, data: key, expires: null })
  await loadToken()
  const onAnswer = jest.fn()
  function Start() {
    useStoredLogin(true, onAnswer)
    return null
  }
  await draw(<Start />)
  // In steps: each attempt is scheduled by a render.
  for (let passed = 0; passed < 10 * MINUTE; passed += SECOND) await pass(SECOND)
  jest.mocked(enterAccount).mockResolvedValue('index')
  await pass(MINUTE)
  expect(onAnswer).toHaveBeenCalledWith('index')
})
