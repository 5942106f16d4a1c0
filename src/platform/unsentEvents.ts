/** A no-op for legacy analytics calls, which are no longer sent anywhere. */
export const unsent = (..._call: [name: string, ...given: unknown[]]) => {}
