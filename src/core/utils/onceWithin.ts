/** A throttle against double taps: the returned function returns true, and then false for the next `ms`. */
export function onceWithin(ms: number) {
  let isOpen = true
  return () => {
    if (!isOpen) return false
    isOpen = false
    // A timer rather than a timestamp, so that taps queued behind a busy JS thread still count as one.
    setTimeout(() => {
      isOpen = true
    }, ms)
    return true
  }
}
