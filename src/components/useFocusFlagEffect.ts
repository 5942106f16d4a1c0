import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'

/** For what a root tab does when it comes into view: with its page, or as the page's active tab. */
export function useFocusFlagEffect(flag: boolean, effect: () => void) {
  useFocusEffect(
    useCallback(() => {
      if (flag) effect()
    }, [flag, effect]),
  )
}
