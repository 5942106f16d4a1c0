import { View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'

type Props = {
  /** The circle's diameter. Lengths are layout units. */
  size?: number
  ringWidth?: number
  activeColor?: string
  inactiveColor?: string
  /** In percent. */
  process?: number
}

/** An arc that begins at 12 o'clock and runs clockwise. */
export function ProgressRing({
  size = 300,
  ringWidth = 5,
  activeColor = 'green',
  inactiveColor = 'red',
  process = 100,
}: Props) {
  const box = size + 2 * ringWidth
  const circumference = Math.PI * size
  return (
    <View style={{ borderRadius: size / 2, backgroundColor: inactiveColor }}>
      <Svg width={box} height={box}>
        <Circle
          cx={box / 2}
          cy={box / 2}
          r={size / 2}
          fill="none"
          stroke={activeColor}
          strokeWidth={ringWidth}
          // The gap is longer than the circle, so only one dash shows.
          strokeDasharray={[(circumference * process) / 100, circumference + 10]}
          transform={[0, -1, 1, 0, 0, box]}
        />
      </Svg>
    </View>
  )
}
