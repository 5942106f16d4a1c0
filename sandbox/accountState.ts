import { type Account, type Call, refuse } from './family'

export const DAY = 24 * 60 * 60 * 1000

/** The date in China, where the servers' days begin. */
export const dateOf = (now: number) => new Date(now + DAY / 3).toISOString().slice(0, 10)

/** What a family keeps for an account; made when first asked for. */
export function kept<Kept>(account: Account, name: string, start: () => Kept) {
  account.kept[name] ??= start()
  return account.kept[name] as Kept
}

/** For what a visitor can't do. */
export const accountOf = ({ account }: Call) => account ?? refuse(403, 40300, '请先登录')

/** A success that says that there is nothing. */
export const nothing = (msg: string) => ({ detail: { code: 0, msg } })
