/** For `useNativeDriver`: animations run off the JS thread. */
export const nativeDriver = true
