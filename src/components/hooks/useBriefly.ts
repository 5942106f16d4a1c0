import { useEffect, useState } from 'react'

/** A value that clears itself `ms` after it was last set: for tips and bubbles. */
export function useBriefly<Value>(ms: number) {
  // Boxed, so that setting the same value again restarts the timer.
  const [shown, setShown] = useState<{ value: Value }>()
  useEffect(() => {
    if (!shown) return
    const timer = setTimeout(() => setShown(undefined), ms)
    return () => clearTimeout(timer)
  }, [shown, ms])
  return [shown?.value, (value: Value) => setShown({ value })] as const
}
