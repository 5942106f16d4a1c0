import { QueryClient, useQuery } from '@tanstack/react-query'
import { useCallback } from 'react'
import { onNewSession } from '@/core/session/secrets'
import { axiosDelete, get, post } from './http'

type Params = object | undefined
type Key = [path: string, params?: Params]

/** The body of the last answer, absent before the first, and how the entry stands. */
export type CacheEntry<Body> = [body: Body | undefined, status: 'fetching' | 'done' | 'error']

/** One entry for each path and params, shared by every screen that asks for it. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      queryFn: ({ queryKey }) => get((queryKey as unknown as Key)[0], (queryKey as unknown as Key)[1]),
      staleTime: Number.POSITIVE_INFINITY,
      gcTime: Number.POSITIVE_INFINITY,
      // The HTTP client repairs, repeats and reports; a phone that says "offline" may still reach the server.
      retry: false,
      networkMode: 'always',
    },
  },
})

// What one account was shown is not for the next one, nor for a visitor.
onNewSession(() => {
  queryClient.resetQueries()
})

const keyOf = (path: string, params: Params): Key => (params ? [path, params] : [path])

export function useGet<Body>(path: string, params?: object): CacheEntry<Body> {
  const { data, isFetching, isError } = useQuery<Body>({ queryKey: keyOf(path, params) }, queryClient)
  return [data, isFetching ? 'fetching' : isError ? 'error' : 'done']
}

/** A function that loads the entry again. The first request for it, when still under way, serves this too. */
export const selectDispatch = (path: string, params?: object) => () => {
  const options = queryClient.defaultQueryOptions({ queryKey: keyOf(path, params) })
  const entry = queryClient.getQueryCache().build(queryClient, options)
  entry.fetch(options, { cancelRefetch: true }).catch(() => {})
}

/** The same for screens: it keeps its identity, so effects may list it. */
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
  /** Loads every entry again: another account may have another answer to all of them. */
  updateAll: () => {
    queryClient.refetchQueries({ type: 'all' })
  },
}
