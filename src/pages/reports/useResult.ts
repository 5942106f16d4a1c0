import { useEffect, useRef, useState } from 'react'
import { detailCode } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { addStars } from '@/core/user/stars'
import { ResultSound } from './ResultSound'

const HISTORY_LOST = 4000019

/** Does each thing once in the life of a screen, however often it is asked to. */
function useOnce() {
  const done = useRef(new Set<string>())
  return (name: string, action: () => void) => {
    if (done.current.has(name)) return
    done.current.add(name)
    action()
  }
}

type Asked<Report> = {
  /** The route's own: each change of them asks again. */
  params: { reView?: boolean }
  /** What stays the same when the same attempt is asked for again. */
  attempt: string
  load: () => Promise<Report>
}

/** The report of an attempt. The first time that it comes, a fresh one also brings its stars and its sound. */
export function useResult<Report extends { score: number; stars: number }>({ params, attempt, load }: Asked<Report>) {
  const [report, setReport] = useState<Report>()
  const [isLost, setIsLost] = useState(false)
  const once = useOnce()

  useEffect(() => {
    const session = currentSession()
    const isFresh = !params.reView
    let isWanted = true

    const arrived = (answer: Report) => {
      // The child has won them, also when it has left the report already.
      if (isFresh && isCurrent(session)) once(`stars ${attempt}`, () => addStars(answer.stars))
      if (!isWanted) return
      setReport(answer)
      if (isFresh) once(`sound ${attempt}`, () => ResultSound(answer.score))
    }
    load().then(arrived, (failure) => {
      if (isWanted && detailCode(failure) === HISTORY_LOST) setIsLost(true)
    })
    return () => {
      isWanted = false
    }
  }, [params])

  return { report, isLost }
}
