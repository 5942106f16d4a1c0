import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'

/** For what a root tab does when it comes into view: with its page, or as the page's active tab. */
export function useFocusFlagEffect(flag: boolean, effect: () => void) {
  useFocusedEffect(() => {
    if (flag) effect()
  }, [flag, effect])
}
