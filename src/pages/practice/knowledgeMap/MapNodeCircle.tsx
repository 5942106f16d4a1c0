import Svg, { Circle } from 'react-native-svg'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'

/** Diameters, in design units. */
type Props = { outerSize?: number; innerSize?: number; outerColor?: string; innerColor?: string }

/** A disc in a ring. */
export const MapNodeCircle = ({
  outerSize = 66,
  innerSize = 44,
  outerColor = '#32335E',
  innerColor = colors.primary,
}: Props) => {
  const middle = outerSize / 2
  return (
    <Svg width={scaleSize(outerSize)} height={scaleSize(outerSize)} viewBox={`0 0 ${outerSize} ${outerSize}`}>
      <Circle cx={middle} cy={middle} r={middle} fill={outerColor} />
      <Circle cx={middle} cy={middle} r={innerSize / 2} fill={innerColor} />
    </Svg>
  )
}
