import * as http from './http'
import { shared } from './shared'

type None = Record<never, never>

/** The fields may be left out when none of them is required. */
type Given<Fields> = None extends Fields ? [fields?: Fields] : [fields: Fields]

/** The promise of a response body. `route` exists in the type only: the sandbox's handlers are checked by it. */
export type Reply<Route extends string, Body> = Promise<Body> & { readonly route?: Route }

/**
 * An endpoint is one line: `getTaskList: get('task/all')<{ tasking_list: TaskRecord[] }, { belongs?: 2 }>`.
 * The first type is the response body, the second the request's fields. A field without a value is not sent.
 */
export const get = <Path extends string>(path: Path) =>
  Object.assign(
    <Body, Fields extends object = None>(...[fields]: Given<Fields>): Reply<`GET ${Path}`, Body> =>
      http.get<Body>(path, fields),
    // Names the endpoint's entries in the shared cache.
    { path },
  )

/** The same for what several screens load at about the same time: its responses are shared for some seconds. */
export const getShared = <Path extends string>(path: Path) =>
  Object.assign(
    <Body, Fields extends object = None>(...[fields]: Given<Fields>): Reply<`GET ${Path}`, Body> =>
      shared(path, fields, () => http.get<Body>(path, fields)),
    { path },
  )

export const post = <Path extends string>(path: Path) =>
  Object.assign(
    <Body, Fields extends object = None>(...[fields]: Given<Fields>): Reply<`POST ${Path}`, Body> =>
      http.post<Body>(path, fields ?? {}),
    { path },
  )

export const put =
  <Path extends string>(path: Path) =>
  <Body, Fields extends object = None>(...[fields]: Given<Fields>): Reply<`PUT ${Path}`, Body> =>
    http.put<Body>(path, fields ?? {})

/** An endpoint whose fields `fieldsOf` makes from other arguments, or from none. */
export const withFields = <Own extends unknown[], Fields, Answer>(
  endpoint: ((fields: Fields) => Answer) & { path: string },
  fieldsOf: (...own: Own) => Fields,
) => Object.assign((...own: Own) => endpoint(fieldsOf(...own)), { path: endpoint.path })
