/** Something that happens again and again: `tell` calls all listeners. */
export function newSignal() {
  const listeners = new Set<() => void>()
  return {
    tell() {
      for (const listener of listeners) listener()
    },
    /** Returns a function that ends it, as `useSyncExternalStore` wants. */
    listen(listener: () => void) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}
