export function onUncaughtError(handler: (error: Error, isFatal?: boolean) => void) {
  window.addEventListener('error', ({ error, message }) => handler(error ?? new Error(message)))
}
