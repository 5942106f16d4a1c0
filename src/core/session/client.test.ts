import { AxiosError } from 'axios'
import { apiClient, createClient, PATIENCE, put, withoutToasts } from './client'
import { isTimeout } from './failures'
import { send } from './send'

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

test('a request that follows an await inside `send` is refused while developing, unless it has its own options', async () => {
  const task = (update: () => Promise<unknown>) => async () => {
    await Promise.resolve()
    return update()
  }
  const update = () => put('task')
  jest.spyOn(console, 'error').mockReturnValue()
  const sent = jest.spyOn(apiClient, 'request').mockResolvedValue({ data: 'done' })
  expect(await send(task(update))).toMatchObject({
    end: 'refused',
    failure: { message: expect.stringContaining('await') },
  })
  expect(sent).not.toHaveBeenCalled()
  expect(await send(task(() => withoutToasts(update, PATIENCE)))).toEqual({ end: 'granted', answer: 'done' })
  expect(sent).toHaveBeenCalledWith(expect.objectContaining({ isSilent: true, timeout: PATIENCE }))
})
