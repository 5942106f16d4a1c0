import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'

/** Runs the effect when a root tab becomes visible: its screen gains focus, or `flag` turns true. @public */
export function useFocusFlagEffect(flag: boolean, effect: () => void) {
  useFocusedEffect(() => {
    if (flag) effect()
  }, [flag, effect])
}
