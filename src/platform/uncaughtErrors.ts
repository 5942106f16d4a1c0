type Handler = (error: Error, isFatal?: boolean) => void

/**
 * Replaces the global error handler. In development the original one is still called, to show the red box. Thrown
 * values that aren't errors are wrapped in one.
 */
export function onUncaughtError(handler: Handler) {
  const showRedBox = __DEV__ ? ErrorUtils.getGlobalHandler() : undefined
  ErrorUtils.setGlobalHandler((thrown: unknown, isFatal) => {
    handler(thrown instanceof Error ? thrown : new Error(String(thrown)), isFatal)
    showRedBox?.(thrown, isFatal)
  })
}
