import { StyleSheet } from 'react-native'
import { scaleSize } from './scaling'

const notLengths = new Set(
  `flex flexGrow flexShrink aspectRatio zIndex elevation opacity shadowOpacity fontWeight
  scale scaleX scaleY matrix perspective
  brightness contrast grayscale invert saturate sepia`.split(/\s+/),
)

// `scaleSize` turns 0 into 0.5 and rounds negatives towards 0, so zero and the sign are handled here.
const length = (units: number) => (units === 0 ? 0 : Math.sign(units) * scaleSize(Math.abs(units)))

function scaled(value: unknown, name: string): unknown {
  if (notLengths.has(name)) return value
  if (typeof value === 'number') return length(value)
  if (Array.isArray(value)) return value.map((item) => scaled(item, name))
  if (value && typeof value === 'object') {
    return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, scaled(inner, key)]))
  }
  return value
}

const scaleStyles = <Styles extends object>(styles: Styles) =>
  Object.fromEntries(Object.entries(styles).map(([name, style]) => [name, scaled(style, '')])) as Styles

/**
 * StyleSheet.create for styles written in design units: every length in them is scaled, once.
 * What is already in layout units (DEVICE_WIDTH, LEFT_SPACE) goes into a plain style beside it.
 */
export const sheet: typeof StyleSheet.create = (styles) => StyleSheet.create(scaleStyles(styles))
