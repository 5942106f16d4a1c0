type Handler = (error: Error, isFatal?: boolean) => void

/**
 * Takes the place of the platform's own handler, which in development still gets each error for its red box.
 * Scripts can throw anything, not only errors.
 */
export function onUncaughtError(handler: Handler) {
  const showRedBox = __DEV__ ? ErrorUtils.getGlobalHandler() : undefined
  ErrorUtils.setGlobalHandler((thrown: unknown, isFatal) => {
    handler(thrown instanceof Error ? thrown : new Error(String(thrown)), isFatal)
    showRedBox?.(thrown, isFatal)
  })
}
