import { NavigationContext } from '@react-navigation/native'
import { type FetchQueryOptions, useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { TabOpen, useIsOnTop } from '@/core/navigation/useIsOnTop'
import {
  type CacheEntry,
  dropOutdated,
  type Endpoint,
  keyOf,
  type Loadable,
  queryClient,
  queryOf,
  reload,
  request,
} from './cache'
import { freshFor, freshUpTo, hasFailedLast, repeatAfter } from './freshness'

/** The state of something that a screen loads. `LoadState` renders it. */
export type RequestState<Data> = {
  /** The newest response. It stays while a reload runs, and after a reload has failed. */
  data: Data | undefined
  /** A request is under way: the first one, a reload, or a retry that the user has asked for. */
  isFetching: boolean
  /** The last request failed, and is at most repeated in the background. */
  hasFailed: boolean
  /** Requests again. */
  reload: () => unknown
}

/** Calls `action` whenever the user comes back to the screen, or to its root tab. */
function useReturn(action: (isTab: boolean) => void) {
  const { isOpen, onReturn } = useContext(TabOpen)
  // Back on the screen while another of its tabs shows: this one follows when it opens.
  const isDue = useRef(false)
  const back = useEffectEvent((isTab: boolean) => {
    if (isOpen()) action(isTab && !isDue.current)
    isDue.current = !isOpen()
  })
  // From the context, not `useNavigation`: dialogs render outside the navigator.
  const navigation = useContext(NavigationContext)
  useEffect(() => onReturn(() => back(true)), [onReturn])
  useEffect(() => {
    if (!navigation) return
    let wasHidden = !navigation.isFocused()
    const stopBlur = navigation.addListener('blur', () => {
      wasHidden = true
    })
    const stopFocus = navigation.addListener('focus', () => wasHidden && back(false))
    return () => {
      stopBlur()
      stopFocus()
    }
  }, [navigation])
}

export type RequestOptions = {
  /** While false, nothing is requested. */
  enabled?: boolean
  /** Reload whenever the user comes back to the screen, however fresh the data is. */
  onFocus?: boolean
  /** For how long a response counts as true. By default some minutes; 'static' for what never changes, such as a report. */
  staleTime?: number | 'static'
  /** The first wait in ms before a failure is repeated, while there is no data. For what a child sees first. */
  firstWait?: number
}

/**
 * A query whose data stays true while its screen is open: what has failed is repeated, and what is old is requested again
 * when the user comes back to the screen or the app.
 */
export function useFreshQuery<Data>(
  entry: Pick<FetchQueryOptions<Data>, 'queryKey' | 'queryFn' | 'gcTime' | 'structuralSharing'>,
  { enabled = true, onFocus = false, staleTime, firstWait }: RequestOptions = {},
) {
  const isOnTop = useIsOnTop()
  const freshness = typeof staleTime === 'number' ? freshUpTo(staleTime) : freshFor
  // How many requests the user waits for, as opposed to those in the background.
  const [awaited, setAwaited] = useState(0)
  const { data, error, isFetching, status, errorUpdateCount, refetch } = useQuery<Data>(
    {
      ...entry,
      enabled,
      staleTime: staleTime === 'static' ? staleTime : freshness,
      refetchOnWindowFocus: (query) => isOnTop() && (hasFailedLast(query) ? 'always' : true),
      refetchInterval: (query) =>
        isOnTop() && repeatAfter(query, query.state.data === undefined ? firstWait : undefined),
    },
    queryClient,
  )
  const hasFailed = hasFailedLast({ state: { status, errorUpdateCount } })
  const isShown = isFetching && (!hasFailed || awaited > 0)
  // TanStack Query forgets the error when a background repeat begins, but what the screen says of it must stay.
  const [lastError, setLastError] = useState(error)
  if (error && error !== lastError) setLastError(error)

  useReturn((isTab) => {
    const query = queryOf(entry.queryKey)
    if (!enabled || !query) return
    const isOld = hasFailedLast(query) || query.isStaleByTime(staleTime === 'static' ? staleTime : freshness(query))
    if (!isOld && (isTab || !onFocus)) return
    // Several components of the screen may show the same data: they share one request.
    dropOutdated(query)
    refetch({ cancelRefetch: false })
  })

  /** Requests again, and resolves to whether that succeeded. A first request joins the one under way, as `reload` says. */
  const reloadEntry = async () => {
    if (!enabled) return true
    setAwaited((count) => count + 1)
    const isLoaded = await reload(entry)
    setAwaited((count) => count - 1)
    return isLoaded
  }
  const isFailure = hasFailed && !isShown
  return {
    data,
    error: error ?? (isFailure ? lastError : null),
    isFetching: isShown,
    hasFailed: isFailure,
    reload: reloadEntry,
  }
}

/**
 * The endpoint whose data `load` returns, or a list of them, which is empty for what doesn't come from the server; then
 * what else the data depends on. An action's `refetch` finds the request by its endpoints.
 */
export type RequestKey = readonly [from: Endpoint | readonly Endpoint[], ...rest: unknown[]]

/**
 * Loads data for one mounted component: anew at each opening and whenever `key` changes, and kept nowhere after
 * closing. What has failed is repeated, and what is old is requested again when the user comes back. A response for an
 * earlier key or another account is dropped. Every response is a new value, even an equal one, so an effect on `data`
 * runs once per arrival.
 *
 * `load` may run more than once: never pass a request that grants or spends something.
 */
export function useRequest<Data>([from, ...rest]: RequestKey, load: () => Promise<Data>, options?: RequestOptions) {
  const queryKey = [useId(), ...[from].flat().map(({ path }) => path), ...rest]
  const { data, ...state } = useFreshQuery(
    {
      queryKey,
      // Boxed, because a query may not resolve to undefined.
      queryFn: async () => ({ value: await request(queryKey, load) }),
      gcTime: 0,
      structuralSharing: false,
    },
    options,
  )

  /** Changes the loaded data locally, for example to mark a row as read. */
  const update = (change: (data: Data) => Data) => {
    queryClient.setQueryData<{ value: Data }>(queryKey, (boxed) => boxed && { value: change(boxed.value) })
  }

  return { ...state, data: data?.value, update }
}

/** An endpoint's entry of the shared cache, in the shape that `LoadState` takes. */
export const useCachedRequest = <Body, Fields extends unknown[]>(
  endpoint: Loadable<Body, Fields>,
  ...[params]: Fields
) => useFreshQuery<Body>({ queryKey: keyOf(endpoint, params) })

/** The same as the last response body (undefined before the first) and the status. */
export function useGet<Body, Fields extends unknown[]>(
  endpoint: Loadable<Body, Fields>,
  ...[params]: Fields
): CacheEntry<Body> {
  const { data, isFetching, hasFailed } = useFreshQuery<Body>({ queryKey: keyOf(endpoint, params) })
  return [data, isFetching ? 'fetching' : hasFailed ? 'error' : 'done']
}

type DataOf<Parts> = { [Name in keyof Parts]: Parts[Name] extends RequestState<infer Data> ? Data : never }

/**
 * Joins requests that a screen needs together into one state for `LoadState`. There is data once all of them have some;
 * `reload` requests those that failed, or all if none did.
 */
export function joined<Parts extends Record<string, RequestState<unknown>>>(parts: Parts) {
  const requests = Object.values(parts)
  const isFetching = requests.some((request) => request.isFetching)
  const failed = requests.filter((request) => request.hasFailed)
  const isComplete = requests.every((request) => request.data !== undefined)
  const data = Object.fromEntries(Object.entries(parts).map(([name, request]) => [name, request.data]))
  return {
    data: isComplete ? (data as DataOf<Parts>) : undefined,
    isFetching,
    hasFailed: !isFetching && failed.length > 0,
    reload: async () => {
      const results = await Promise.all((failed.length > 0 ? failed : requests).map((request) => request.reload()))
      return !results.includes(false)
    },
  }
}
