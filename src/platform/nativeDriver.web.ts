/** The browser has no native driver, and `Animated` would warn. */
export const nativeDriver = false
