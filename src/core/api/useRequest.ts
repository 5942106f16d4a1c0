import { NavigationContext } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useId } from 'react'
import { queryClient, useCacheDispatch, useGet } from './cache'

/** The state of something that a screen loads. `LoadState` renders it. */
export type RequestState<Data> = {
  /** The newest response. It stays while a reload runs, and after a reload has failed. */
  data: Data | undefined
  /** A request is under way, the first one or a reload. */
  isFetching: boolean
  /** The last request failed and no new one has started. */
  hasFailed: boolean
  /** Requests again. While the very first request is still under way, it joins that one. */
  reload: () => void
}

type Options = {
  /** Reload whenever the user comes back to the screen. */
  onFocus?: boolean
  /** While false, nothing is requested. */
  enabled?: boolean
}

/**
 * Loads data for one mounted component: anew at each opening and whenever `key` changes, and kept nowhere after
 * closing. A response for an earlier key or another account is dropped. Every response is a new value, even an equal
 * one, so an effect on `data` runs once per arrival.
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
    { queryKey, queryFn: async () => ({ value: await load() }), enabled, gcTime: 0, structuralSharing: false },
    queryClient,
  )
  const reload = () => {
    if (enabled) refetch()
  }

  // From the context, not `useNavigation`: dialogs render outside the navigator.
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!onFocus || !enabled || !navigation) return
    let wasHidden = !navigation.isFocused()
    const stopBlur = navigation.addListener('blur', () => {
      wasHidden = true
    })
    const stopFocus = navigation.addListener('focus', () => wasHidden && refetch())
    return () => {
      stopBlur()
      stopFocus()
    }
  }, [onFocus, enabled, navigation, refetch])

  /** Changes the loaded data locally, for example to mark a row as read. */
  const update = (change: (data: Data) => Data) => {
    queryClient.setQueryData<{ value: Data }>(queryKey, (boxed) => boxed && { value: change(boxed.value) })
  }

  return { data: data?.value, error, isFetching, hasFailed: isError && !isFetching, reload, update }
}

/** An entry of the shared cache (`useGet`), in the shape that `LoadState` takes. */
export function useCachedRequest<Body>(path: string, params?: object): RequestState<Body> {
  const [data, status] = useGet<Body>(path, params)
  const reload = useCacheDispatch(path, params)
  return { data, isFetching: status === 'fetching', hasFailed: status === 'error', reload }
}
