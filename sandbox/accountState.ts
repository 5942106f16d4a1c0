import { type Account, type Call, refuse } from './family'

export const DAY = 24 * 60 * 60 * 1000

/** The date in China (UTC+8), the servers' time zone. */
export const dateOf = (now: number) => new Date(now + DAY / 3).toISOString().slice(0, 10)

/** Declares state that is kept for each account: `const ordersOf = accountState((): Order[] => [])`. */
export function accountState<State extends object>(initial: (account: Account) => State) {
  const states = new WeakMap<Account, State>()
  return (account: Account) => {
    const state = states.get(account) ?? initial(account)
    states.set(account, state)
    return state
  }
}

/** The caller's account; responds 403 to a visitor. */
export const accountOf = ({ account }: Call) => account ?? refuse(403, 40301, '请先登录')

/** A successful response that carries a message and no data. */
export const nothing = (msg: string) => ({ detail: { code: 0, msg } })
