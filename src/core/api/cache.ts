import { QueryClient, useQuery } from '@tanstack/react-query'
import { useCallback } from 'react'
import { onNewSession } from '@/core/session/secrets'
import { axiosDelete, get, post } from './http'

type Params = object | undefined
type Key = [path: string, params?: Params]

/** The last response body (undefined before the first) and the request status. */
export type CacheEntry<Body> = [body: Body | undefined, status: 'fetching' | 'done' | 'error']

/** The shared cache: one entry per path and params. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      queryFn: ({ queryKey }) => get((queryKey as unknown as Key)[0], (queryKey as unknown as Key)[1]),
      staleTime: Number.POSITIVE_INFINITY,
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

const keyOf = (path: string, params: Params): Key => (params ? [path, params] : [path])

export function useGet<Body>(path: string, params?: object): CacheEntry<Body> {
  const { data, isFetching, isError } = useQuery<Body>({ queryKey: keyOf(path, params) }, queryClient)
  return [data, isFetching ? 'fetching' : isError ? 'error' : 'done']
}

/** Returns a function that refetches the entry. A first request that is still pending is reused. */
export const selectDispatch = (path: string, params?: object) => () => {
  const options = queryClient.defaultQueryOptions({ queryKey: keyOf(path, params) })
  const entry = queryClient.getQueryCache().build(queryClient, options)
  entry.fetch(options, { cancelRefetch: true }).catch(() => {})
}

/** Hook form of `selectDispatch`. The function is memoised, so it can be an effect dependency. */
export const useCacheDispatch = (path: string, params?: object) =>
  useCallback(() => selectDispatch(path, params)(), [path, params])

function reload(dep: string[] = []) {
  for (const path of dep) queryClient.refetchQueries({ queryKey: [path], type: 'all' })
}

export const selectPost =
  <Answer>(path: string, { params, dep }: { params?: object; dep?: string[] }) =>
  async () => {
    const answer = await post<Answer>(path, params)
    reload(dep)
    return answer
  }

export const selectDelete =
  <Answer>(path: string, { dep }: { dep?: string[] }) =>
  async () => {
    const answer = await axiosDelete<Answer>(path)
    reload(dep)
    return answer
  }

export const CacheData = {
  /** Refetches every entry, for example after the account has changed. */
  updateAll: () => {
    queryClient.refetchQueries({ type: 'all' })
  },
}
