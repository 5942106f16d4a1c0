import { useRoute } from '@react-navigation/native'
import { navigationRef } from './service'

/** Returns a check for code that runs late, after a timer or a response: is this screen still the top one? */
export function useIsOnTop() {
  const { key } = useRoute()
  return () => navigationRef.current?.getCurrentRoute()?.key === key
}
