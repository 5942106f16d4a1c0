import { useEffect, useState } from 'react'
import { useRequest } from '@/core/api/useRequest'
import { detailCode } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { addStars } from '@/core/user/stars'
import { ResultSound } from './ResultSound'

const HISTORY_LOST = 4000019

/** Runs each named action once in the life of a screen. */
function useOnce() {
  const [done] = useState(() => new Set<string>())
  return (name: string, action: () => void) => {
    if (done.has(name)) return
    done.add(name)
    action()
  }
}

type Options<Report> = {
  /** Route params. The report is refetched when they change. */
  params: { reView?: boolean; [name: string]: unknown }
  /** Identifies the attempt, so that a refetch doesn't count its stars again. */
  attempt: string
  load: () => Promise<Report>
}

/** The request for an attempt's report. A fresh report adds its stars and plays its sound, once. */
export function useResult<Report extends { score: number; stars: number }>({ params, attempt, load }: Options<Report>) {
  const once = useOnce()
  const isFresh = !params.reView

  const request = useRequest(['result', params], async () => {
    const session = currentSession()
    const report = await load()
    // Here and not in an effect: the stars also count when the child has already left the screen.
    if (isFresh && isCurrent(session)) once(`stars ${attempt}`, () => addStars(report.stars))
    return report
  })
  const report = request.data

  useEffect(() => {
    if (report && isFresh) once(`sound ${attempt}`, () => ResultSound(report.score))
  }, [report])

  return { ...request, isLost: detailCode(request.error) === HISTORY_LOST }
}
