import { useEffect } from 'react'
import type { Endpoint } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { detailCode } from '@/core/session/client'
import { selectIsLogin, store } from '@/core/store'
import { refreshStars } from '@/core/user/stars'
import { ResultSound } from './ResultSound'

const HISTORY_LOST = 4000019

type Options<Query, Report> = {
  endpoint: Endpoint
  /** The fields of the request. Only their change requests the report again. */
  query: Query
  /** A list has reopened the report. */
  reView?: boolean
  load: (query: Query) => Promise<Report>
}

/** The request for an attempt's report. A fresh one brings the stars that it has earned, and its sound. */
export function useResult<Query, Report extends { score: number; stars: number }>({
  endpoint,
  query,
  reView = false,
  load,
}: Options<Query, Report>) {
  // The balance is reloaded here and not in an effect: it also changes if the child leaves early, or if the report fails.
  const loadWithStars = () =>
    load(query).finally(() => {
      if (!reView && selectIsLogin(store.getState())) refreshStars()
    })
  const request = useRequest([endpoint, query], loadWithStars, { staleTime: 'static' })
  const report = request.data

  useEffect(() => {
    if (report && !reView) ResultSound(report.score)
  }, [report])

  return { ...request, isLost: detailCode(request.error) === HISTORY_LOST }
}
