import { type Account, type Call, refuse } from './family'

export const DAY = 24 * 60 * 60 * 1000

/** The date in China, where the servers' days begin. */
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

/** For what a visitor can't do. */
export const accountOf = ({ account }: Call) => account ?? refuse(403, 40300, '请先登录')

/** A success that says that there is nothing. */
export const nothing = (msg: string) => ({ detail: { code: 0, msg } })
