import type { RequestState } from '@/core/api/useRequest'

/** For `LoadState`, where old data would mislead: a reload shows the spinner again. */
export const hiddenWhileLoading = <Data>(request: RequestState<Data>): RequestState<Data> => ({
  ...request,
  data: request.isFetching ? undefined : request.data,
})
