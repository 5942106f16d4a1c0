import { userApi } from '@/core/api'
import { actionEnded } from '@/core/api/cache'
import { accountLoggedIn } from '@/core/session/secrets'
import { selectUserStars, setLogin, store } from '@/core/store'
import { refreshStars } from './stars'

const balance = () => selectUserStars(store.getState())
let respond: ((stars: number) => Promise<void>)[]

function logIn() {
  accountLoggedIn('token', 'key')
  store.dispatch(setLogin())
}

beforeEach(() => {
  respond = []
  jest.spyOn(userApi, 'getUserStars').mockImplementation(
    () =>
      new Promise((resolve) => {
        respond.push((stars) => {
          resolve({ stars })
          return new Promise((settled) => setTimeout(settled))
        })
      }),
  )
  logIn()
})

test('an older response does not replace a newer balance', async () => {
  refreshStars()
  actionEnded()
  refreshStars()
  await respond[1]?.(127)
  await respond[0]?.(120)
  expect(balance()).toBe(127)
})

test("the previous account's balance is dropped", async () => {
  refreshStars()
  logIn()
  await respond[0]?.(120)
  expect(balance()).toBe(0)
})
