import { useEffect, useState } from 'react'
import { sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { rankListLoaded } from '@/core/ports/lists'
import { updateHome, useHomeData } from './data'

const TIME_LIMIT = 7000

/** Reports, once per home screen, whether the embedded ranking page loaded within 7 seconds of first being rendered. */
export function useRankingLoadTime(isSectionDrawn: boolean) {
  const hasRanking = (useHomeData('ranking') ?? []).length > 0
  const isRendered = hasRanking && isSectionDrawn
  const [hasStarted, setHasStarted] = useState(false)
  if (isRendered && !hasStarted) setHasStarted(true)

  useEffect(() => {
    if (!hasStarted) return
    const start = Date.now()
    let isReported = false
    const end = (event: string) => {
      if (!isReported) sensorsTrackEnd(event, { load_time: (Date.now() - start) / 1000 })
      isReported = true
    }
    sensorsTrackStart('homepage_wrong_load_SUCCESS')
    sensorsTrackStart('homepage_wrong_load_FAIL')
    const timer = setTimeout(() => end('homepage_wrong_load_FAIL'), TIME_LIMIT)
    const unbind = rankListLoaded.is(() => {
      updateHome({ isRankingLoaded: true })
      end(Date.now() - start < TIME_LIMIT ? 'homepage_wrong_load_SUCCESS' : 'homepage_wrong_load_FAIL')
    })
    return () => {
      clearTimeout(timer)
      unbind()
    }
  }, [hasStarted])
}
