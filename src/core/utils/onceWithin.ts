/** Gives a function that says yes, and then no for so many ms: for what a double tap must not do twice. */
export function onceWithin(ms: number) {
  let isOpen = true
  return () => {
    if (!isOpen) return false
    isOpen = false
    // A timer and no time stamp: taps that waited behind a busy script thread still count as one.
    setTimeout(() => {
      isOpen = true
    }, ms)
    return true
  }
}
