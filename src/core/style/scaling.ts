import { Dimensions, type ScaledSize } from 'react-native'
import { screenSize } from '@/platform/screen'

// Screens are drawn on an artboard 750 design units wide, 1488 on tablets. The bases are half of that:
// lengths come out doubled, are rounded, and halving them puts them on a grid of half layout units.
export function scalingFor(window: ScaledSize) {
  const isHd = window.width > 400 && window.width / window.height > 0.6
  const ratio = window.width / (isHd ? 744 : 375)
  return {
    IS_HD: isHd,
    scaleSize: (units: number) => Math.round(units * ratio + 0.5) / 2,
    setSpText: (units: number) => Math.round(((units * ratio + 0.5) * window.scale) / window.fontScale) / 2,
  }
}

/** The upright window of the whole screen, without the bars if the system leaves them out of its windows. */
export function wholeWindow(window: ScaledSize, { width, height } = screenSize()): ScaledSize {
  const isWhole = Math.abs(window.width - width) < 2 && window.height > height * 0.8
  return isWhole ? window : { ...window, width, height }
}

// Read once: turning or resizing the window later changes nothing.
/** @public */
export const { IS_HD, scaleSize, setSpText } = scalingFor(wholeWindow(Dimensions.get('window')))

/** The phone's or the tablet's value: `width: hd(600, 480)`. */
export const hd = <Phone, Tablet>(phone: Phone, tablet: Tablet) => (IS_HD ? tablet : phone)

/** The page's side margin in design units, for a `sheet`; LEFT_SPACE and RIGHT_SPACE are the same, scaled. */
export const SIDE_SPACE = hd(32, 120)
export const LEFT_SPACE = scaleSize(SIDE_SPACE)
export const RIGHT_SPACE = LEFT_SPACE
