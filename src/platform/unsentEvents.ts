/** Analytics calls that no service takes any more. */
export const unsent = (..._call: [name: string, ...given: unknown[]]) => {}
