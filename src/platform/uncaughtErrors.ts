type Handler = (error: Error, isFatal?: boolean) => void
type ErrorUtils = { setGlobalHandler: (handler: (thrown: unknown, isFatal?: boolean) => void) => void }

/** Takes the place of the platform's own handler. Scripts can throw anything, not only errors. */
export function onUncaughtError(handler: Handler) {
  const { ErrorUtils } = globalThis as unknown as { ErrorUtils: ErrorUtils }
  ErrorUtils.setGlobalHandler((thrown, isFatal) =>
    handler(thrown instanceof Error ? thrown : new Error(String(thrown)), isFatal),
  )
}
