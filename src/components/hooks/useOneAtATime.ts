import { useRef, useState } from 'react'

/** Runs one async action at a time. Calls made while it runs are ignored and return false. */
export function useOneAtATime() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)

  const run = async (action: () => unknown) => {
    if (isRunning.current) return false
    isRunning.current = true
    setIsBusy(true)
    // Not `try`/`finally`, which React Compiler can't compile.
    await new Promise((resolve) => resolve(action())).finally(() => {
      isRunning.current = false
      setIsBusy(false)
    })
    return true
  }
  return [isBusy, run] as const
}
