import { queryClient } from '@/core/api/cache'

/** Repeats whatever has failed to load on the open screens, for a retry button that stands for all of it. */
export const repeatFailed = () =>
  queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' })
