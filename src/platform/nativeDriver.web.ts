/** A browser has none, and would complain. */
export const nativeDriver = false
