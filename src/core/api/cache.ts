import { type FetchQueryOptions, type Query, QueryCache, QueryClient } from '@tanstack/react-query'
import { minBy } from 'es-toolkit/array/minBy'
import { useCallback } from 'react'
import { withoutToasts } from '@/core/session/client'
import { reportMistake } from '@/core/session/failures'
import { onNewSession } from '@/core/session/secrets'
import { noteSuccess, onRecovery } from '@/core/utils/backoff'
import { isRecent } from '@/core/utils/isRecent'
import { MINUTE } from '@/core/utils/time'
import { freshFor, hasFailedLast, repeatAfter, watchFocus } from './freshness'
import { axiosDelete, get, post } from './http'
import { dropShared, isReload, withoutShared } from './shared'

type Key = readonly [path: string, params?: unknown]

/** An endpoint, as the cache knows it. */
export type Endpoint = { path: string }

/** A GET endpoint of the tables in this folder. */
export type Loadable<Body, Fields extends unknown[]> = ((...fields: Fields) => Promise<Body>) & { path: string }

/** The last response body (undefined before the first) and the request status. */
export type CacheEntry<Body> = [body: Body | undefined, status: 'fetching' | 'done' | 'error']

/** The shared cache: one entry per path and params. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({ onError: reportMistake, onSuccess: (_, query) => noteSuccess(query) }),
  defaultOptions: {
    queries: {
      queryFn: ({ queryKey }) => {
        const [path, params] = queryKey as unknown as Key
        return request(queryKey, () => get(path, params as object | undefined))
      },
      staleTime: freshFor,
      gcTime: Number.POSITIVE_INFINITY,
      // The HTTP client does its own retries, and a phone that reports "offline" may still reach the server.
      retry: false,
      networkMode: 'always',
    },
  },
})

// Drop cached responses at login and log-out, so that no account sees another's data.
onNewSession(() => {
  queryClient.resetQueries()
})

/** How many actions have ended, and how many had when a query's newest request was sent. */
let endedActions = 0
const sentAfter = new WeakMap<object, number>()

/**
 * The server's data may have changed: no reload joins a request that was sent before this call, and no shared response
 * is used again. `changed` is the only endpoint that it can concern, if that is known.
 */
export function actionEnded(changed?: Endpoint) {
  endedActions++
  dropShared(changed?.path)
}

export const queryOf = (queryKey: readonly unknown[]) => queryClient.getQueryCache().find({ queryKey, exact: true })

/** Sends a query's request. The user has been told of its failure once, so repeats are silent unless they were asked for. */
export function request<Data>(queryKey: readonly unknown[], load: () => Promise<Data>) {
  const query = queryOf(queryKey)
  if (!query) return load()
  sentAfter.set(query, endedActions)
  // Again, because TanStack Query hides the outer one from `refuseLate`.
  if (isReload()) return withoutShared(load)
  return hasFailedLast(query) ? withoutToasts(load) : load()
}

/** Call it before a refetch, which would otherwise join a first request that is still under way. */
export function dropOutdated(query: Pick<Query, 'cancel'> | undefined) {
  if (query && sentAfter.get(query) !== endedActions) query.cancel({ silent: true })
}

/**
 * Requests an entry again, and resolves to whether that succeeded. A first request that is still pending is reused,
 * unless an action has ended since it was sent.
 */
export function reload<Data>(entry: FetchQueryOptions<Data>) {
  const options = queryClient.defaultQueryOptions(entry)
  const query = queryClient.getQueryCache().build(queryClient, options)
  dropOutdated(query)
  return withoutShared(() => query.fetch(options, { cancelRefetch: true })).then(
    () => true,
    () => false,
  )
}

/** Reloads what is old when the user comes back to the app, and what has failed when the network or the server does. */
export function keepFresh() {
  watchFocus()
  queryClient.mount()
  const stopListening = onRecovery(() => repeatFailed((query) => repeatAfter(query) !== false))
  return () => {
    queryClient.unmount()
    stopListening()
  }
}

/** The key of an endpoint's entry. `params` are the fields that it is called with, if any. */
export const keyOf = ({ path }: Endpoint, params: unknown): Key => (params ? [path, params] : [path])

/** Returns a function that reloads the endpoint's entry, and resolves to whether that succeeded. */
export const selectDispatch =
  <Body, Fields extends unknown[]>(endpoint: Loadable<Body, Fields>, ...[params]: Fields) =>
  () =>
    reload({ queryKey: keyOf(endpoint, params) })

/**
 * Hook form of `selectDispatch`. The function is memoised, so it can be an effect dependency. No screen needs it now:
 * `useCachedRequest` has a `reload`.
 *
 * @public
 */
export function useCacheDispatch<Body, Fields extends unknown[]>(endpoint: Loadable<Body, Fields>, ...params: Fields) {
  // React Compiler can't tell that there is one element at most.
  'use no memo'
  return useCallback(() => selectDispatch(endpoint, ...params)(), [endpoint, params[0]])
}

/**
 * After a change on the server: refetches all that comes from these endpoints, whatever its params: the entries of the
 * cache, and every `useRequest`. What no screen shows is refetched at its next use.
 */
export async function refetch(...endpoints: Endpoint[]) {
  const paths: unknown[] = endpoints.map(({ path }) => path)
  const filter = { predicate: ({ queryKey }: Query) => queryKey.some((part) => paths.includes(part)) }
  const entries = queryClient.getQueryCache().findAll(filter)
  // Requests for what no component keeps fresh yet, such as those that the home begins with. Only this sends them anew.
  const early = entries.filter((entry) => !entry.isActive() && entry.state.fetchStatus === 'fetching')
  for (const entry of entries) dropOutdated(entry)
  for (const entry of early) entry.fetch().catch(() => {})
  await queryClient.invalidateQueries(filter)
  return entries.every((entry) => !entry.isActive() || entry.state.status !== 'error')
}

/**
 * Repeats whatever has failed to load on the open screens, or only what `isDue`. What is being requested again
 * already is left alone.
 */
export const repeatFailed = (isDue: (query: Query) => boolean = () => true) =>
  queryClient.refetchQueries(
    { type: 'active', predicate: (query) => query.state.status === 'error' && isDue(query) },
    { cancelRefetch: false },
  )

/**
 * Finds out whether the server is back, with one request a minute: repeats what was tried longest ago, unless anything has
 * been tried within the last minute. If that succeeds, the others follow.
 */
export function probeServer() {
  const failed = queryClient.getQueryCache().findAll({ type: 'active', predicate: hasFailedLast })
  const isTried = ({ state }: Query) => state.fetchStatus === 'fetching' || isRecent(state.errorUpdatedAt, MINUTE)
  if (failed.some(isTried)) return
  const repeated = failed.filter((query) => repeatAfter(query) !== false)
  minBy(repeated, ({ state }) => state.errorUpdatedAt)
    ?.fetch()
    .catch(() => {})
}

export const selectPost =
  <Answer>(path: string, { params, dep = [] }: { params?: object; dep?: Endpoint[] }) =>
  async () => {
    const answer = await post<Answer>(path, params)
    actionEnded()
    refetch(...dep)
    return answer
  }

export const selectDelete =
  <Answer>(path: string, { dep = [] }: { dep?: Endpoint[] }) =>
  async () => {
    const answer = await axiosDelete<Answer>(path)
    actionEnded()
    refetch(...dep)
    return answer
  }

export const CacheData = {
  /** Refetches every entry, for example after the account has changed. */
  updateAll: () => {
    queryClient.refetchQueries({ type: 'all' })
  },
}
