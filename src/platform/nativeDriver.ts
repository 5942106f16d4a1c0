/** For `useNativeDriver`: animations run beside the script thread. */
export const nativeDriver = true
