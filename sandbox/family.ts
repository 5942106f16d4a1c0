import type { UserInfo } from '../src/core/store/user'
import type { People } from './people'

/** An account as the servers keep it; each family of paths adds the fields that it needs. */
export type Account = {
  user: UserInfo
  /** Kinds of login that are bound to the account. */
  bindings: Record<string, string>
  /** `expiration` is when the membership ends by the server's clock; 0 for no member. */
  vip: { expiration: number; name: string; rights: { id: number }[]; tvc: number }
  stars: number
  /** What a family keeps for this account, by a name of its own. */
  kept: Record<string, unknown>
}

/** One request, already checked: who asks, with what, and when by the server's clock. */
export type Call = {
  /** A visitor has none. */
  account?: Account
  query: Record<string, string>
  body: Record<string, unknown>
  now: number
  /** Where this sandbox is reached, without a trailing "/": for addresses in answers. */
  origin: string
  /** Of a signed request: everybody's logins, and the key under which who asks encrypts what only the server may read. */
  people?: People
  clientKey?: string
}

/**
 * A family of paths, relative to `/api/v3/`: `'GET home/banners': () => ({ banner_list: [] })`.
 * What a function returns is the answer's body; `refuse` ends it with an error status.
 */
export type Family = Record<`${'GET' | 'POST' | 'PUT' | 'DELETE'} ${string}`, (call: Call) => unknown>

export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: number,
    readonly msg: string,
  ) {
    super(msg)
  }
}

export function refuse(status: number, code: number, msg: string): never {
  throw new Refusal(status, code, msg)
}
