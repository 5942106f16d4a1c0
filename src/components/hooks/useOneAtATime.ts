import { useRef, useState } from 'react'

/** Runs what a press starts. Until it has ended, further presses do nothing, and get false. */
export function useOneAtATime() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)

  const run = async (action: () => unknown) => {
    if (isRunning.current) return false
    isRunning.current = true
    setIsBusy(true)
    try {
      await action()
      return true
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return [isBusy, run] as const
}
