import { useEffect, useEffectEvent, useState } from 'react'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useBook } from '@/core/learning/useBook'
import type { TabKey } from '@/core/navigation'
import { selectHomeRequested, selectIsLogin, useAppSelector } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { useBoughtPacks } from '@/pages/courses/boughtPacks'

/** The two lists. They wait for the home tab's first load, and reload at every switch of the root tab. */
export function useStudyCenter(activePageKey?: TabKey) {
  const isLogin = useAppSelector(selectIsLogin)
  const homeRequested = useAppSelector(selectHomeRequested)
  const { term, publisher } = useBook()
  const isDue = activePageKey === undefined || homeRequested || activePageKey === 'StarCenter'
  const enabled = isDue && isLogin && Boolean(term && publisher)

  const bought = useBoughtPacks({ enabled })
  const topics = useRequest(
    [courseEntranceApi.getEntranceTopV2, term, publisher],
    async () => listOf((await courseEntranceApi.getEntranceTopV2({})).course_packs),
    { enabled },
  )

  const reload = useEffectEvent(() => {
    bought.reload()
    topics.reload()
  })
  useEffect(() => {
    reload()
  }, [activePageKey, enabled, term, publisher])

  const [hasLoaded, setHasLoaded] = useState(false)
  if (!hasLoaded && [bought, topics].every(({ data, hasFailed }) => data !== undefined || hasFailed)) setHasLoaded(true)
  return { bought, topics, term, isLogin, hasLoaded }
}
