import type { TextStyle, ViewStyle } from 'react-native'
import { isRecent } from '@/core/utils/isRecent'
import { lateBound } from './lateBound'

export type ToastOptions = {
  /** Layout units from the top of the screen; without it the toast is centred. */
  position?: number
  /** Delay in ms before the toast appears. */
  delay?: number
  /** Called once when the toast closes: by timeout, by a tap or by its hide function. */
  onHide?: () => void
  /** Merged over the default style. */
  style?: ViewStyle
  textStyle?: TextStyle
}

/** Shows a toast and returns a function that hides it early. */
export const showToast = lateBound<(text: string, duration: number, options: ToastOptions) => () => void>()

/** Shows a text until `duration` ms after the call. */
export const ToastCustom = (text: string, duration: number, options: ToastOptions = {}) =>
  showToast(text, duration, options)

const QUIET = 2000
let lastShown = Number.NEGATIVE_INFINITY

/** For failures that come in bursts: a call within 2 seconds of the last toast shown is dropped. */
export function ToastThrottle(text: string, duration: number) {
  if (isRecent(lastShown, QUIET)) return
  lastShown = Date.now()
  ToastCustom(text, duration)
}
