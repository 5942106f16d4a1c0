import { View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { scaleSize } from '@/core/scaling'

type Props = { count: number; activeColor?: string; inactiveColor?: string }

const STARS = [0, 1, 2, 3, 4]
const SIZE = scaleSize(24)

/** Five stars, of which so many are lit. */
export const StarCount = ({ count, activeColor = '#F9DF5B', inactiveColor = '#E7F5FF35' }: Props) => (
  <View role="img" aria-label={`${count}颗星`}>
    <Svg width={(SIZE + 2) * STARS.length} height={SIZE + 2}>
      {STARS.map((star) => (
        <Path
          key={star}
          d="M12 2.6l2.9 5.9 6.5.9-4.7 4.6 1.1 6.5-5.8-3.1-5.8 3.1 1.1-6.5L2.6 9.4l6.5-.9z"
          transform={[SIZE / 24, 0, 0, SIZE / 24, star * (SIZE + 2) + 1, 1]}
          fill={star < count ? activeColor : inactiveColor}
        />
      ))}
    </Svg>
  </View>
)
