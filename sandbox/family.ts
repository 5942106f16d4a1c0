import type * as api from '../src/core/api'
import type { Reply } from '../src/core/api/endpoint'
import type { UserInfo } from '../src/core/store/user'
import type { People } from './people'

/** An account as the servers keep it. A family of paths adds its own state with `accountState`. */
export type Account = {
  user: UserInfo
  /** Kinds of login that are bound to the account. */
  bindings: Record<string, string>
  /** `expiration` is when the membership ends by the server's clock; 0 for no member. */
  vip: { expiration: number; name: string; rights: { id: number }[]; tvc: number }
  stars: number
}

/** A validated request: its caller, its params and the server time. */
export type Call = {
  /** Undefined for a visitor. */
  account?: Account
  query: Record<string, string>
  body: Record<string, unknown>
  now: number
  /** The sandbox's origin without a trailing "/", for URLs in responses. */
  origin: string
  /** Signed requests only: the account registry, and the key that the caller encrypts fields with. */
  people?: People
  clientKey?: string
  /** Hears the address that a new QR order's code stands for. */
  onQrOrder?: (address: string) => void
}

type Api = typeof api
type Endpoint = (...args: never[]) => unknown

/** What the app's endpoints return: those exported directly, and those in tables. */
type Replies = ReturnType<
  Extract<Api[keyof Api] | { [Name in keyof Api]: Api[Name][keyof Api[Name]] }[keyof Api], Endpoint>
>

type RouteOf<One> = One extends Reply<infer Route, unknown> ? (string extends Route ? never : Route) : never

/** The response body that the app expects, by method and path. */
type Responses = { [One in Replies as RouteOf<One>]: Awaited<One> }

/**
 * A family of paths, relative to `/api/v3/`: `'GET home/banners': () => ({ banner_list: [] })`.
 * A handler returns the response body, checked against the app's endpoint tables; `refuse` ends it with an error
 * status. Paths that only hosted pages call are in no table and may return anything.
 */
export type Family = { [Route in keyof Responses]?: (call: Call) => Responses[Route] } & Record<
  `${'GET' | 'POST' | 'PUT' | 'DELETE'} ${string}`,
  (call: Call) => unknown
>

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
