import { NavigationContext } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useEffectEvent, useId } from 'react'
import { dropOutdated, type Loadable, noteSending, queryClient, queryOf, useCacheDispatch, useGet } from './cache'
import { withoutShared } from './shared'

/** The state of something that a screen loads. `LoadState` renders it. */
export type RequestState<Data> = {
  /** The newest response. It stays while a reload runs, and after a reload has failed. */
  data: Data | undefined
  /** A request is under way, the first one or a reload. */
  isFetching: boolean
  /** The last request failed and no new one has started. */
  hasFailed: boolean
  /** Requests again. */
  reload: () => unknown
}

type Options = {
  /** Reload whenever the user comes back to the screen, not only after a failure. */
  onFocus?: boolean
  /** While false, nothing is requested. */
  enabled?: boolean
}

/** Calls `action` whenever the user comes back to the screen. */
function useReturn(action: () => void) {
  const back = useEffectEvent(action)
  // From the context, not `useNavigation`: dialogs render outside the navigator.
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!navigation) return
    let wasHidden = !navigation.isFocused()
    const stopBlur = navigation.addListener('blur', () => {
      wasHidden = true
    })
    const stopFocus = navigation.addListener('focus', () => wasHidden && back())
    return () => {
      stopBlur()
      stopFocus()
    }
  }, [navigation])
}

/**
 * Loads data for one mounted component: anew at each opening and whenever `key` changes, and kept nowhere after
 * closing. What has failed is requested again when the user comes back to the screen. A response for an earlier key or
 * another account is dropped. Every response is a new value, even an equal one, so an effect on `data` runs once per
 * arrival.
 *
 * `load` may run more than once: never pass a request that grants or spends something.
 */
export function useRequest<Data>(
  key: readonly unknown[],
  load: () => Promise<Data>,
  { onFocus = false, enabled = true }: Options = {},
) {
  const queryKey = [useId(), ...key]
  const { data, error, isFetching, isError, refetch } = useQuery(
    // Boxed, because a query may not resolve to undefined.
    {
      queryKey,
      queryFn: async () => {
        noteSending(queryKey)
        return { value: await load() }
      },
      enabled,
      gcTime: 0,
      structuralSharing: false,
    },
    queryClient,
  )
  /**
   * Requests again, and resolves to whether that succeeded. While the very first request is still under way, it joins
   * that one, unless an action has ended since it was sent.
   */
  const reload = async () => {
    if (!enabled) return true
    dropOutdated(queryOf(queryKey))
    return (await withoutShared(() => refetch())).isSuccess
  }

  useReturn(() => {
    if (enabled && (onFocus || isError)) refetch()
  })

  /** Changes the loaded data locally, for example to mark a row as read. */
  const update = (change: (data: Data) => Data) => {
    queryClient.setQueryData<{ value: Data }>(queryKey, (boxed) => boxed && { value: change(boxed.value) })
  }

  return { data: data?.value, error, isFetching, hasFailed: isError && !isFetching, reload, update }
}

/** An endpoint's entry of the shared cache (`useGet`), in the shape that `LoadState` takes. */
export function useCachedRequest<Body, Fields extends unknown[]>(endpoint: Loadable<Body, Fields>, ...fields: Fields) {
  const [data, status] = useGet(endpoint, ...fields)
  const reload = useCacheDispatch(endpoint, ...fields)
  useReturn(() => {
    if (status === 'error') reload()
  })
  return { data, isFetching: status === 'fetching', hasFailed: status === 'error', reload }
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
