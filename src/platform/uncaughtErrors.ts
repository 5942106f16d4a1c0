type Handler = (error: Error, isFatal?: boolean) => void

/** Takes the place of the platform's own handler. */
export function onUncaughtError(handler: Handler) {
  ;(
    globalThis as unknown as { ErrorUtils: { setGlobalHandler: (handler: Handler) => void } }
  ).ErrorUtils.setGlobalHandler(handler)
}
