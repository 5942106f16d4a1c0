import { View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { scaleSize } from '@/core/style/scaling'

type Props = { count: number; activeColor?: string; inactiveColor?: string }

const STARS = [0, 1, 2, 3, 4]
const SIZE = scaleSize(24)
/** Distance between stars in viewBox units, including a margin of one layout unit on each side. */
const STEP = 24 * (1 + 2 / SIZE)

const starAt = (place: number) =>
  `M${(place + 0.5) * STEP} 2.6l2.9 5.9 6.5.9-4.7 4.6 1.1 6.5-5.8-3.1-5.8 3.1 1.1-6.5-4.7-4.6 6.5-.9z`

/** Five stars, `count` of them lit. */
export const StarCount = ({ count, activeColor = '#F9DF5B', inactiveColor = '#E7F5FF35' }: Props) => (
  <View role="img" aria-label={`${count}颗星`}>
    <Svg width={(SIZE + 2) * STARS.length} height={SIZE + 2} viewBox={`0 -1 ${STEP * STARS.length} ${STEP}`}>
      {/* An empty path crashes the app on iOS. */}
      {count > 0 && <Path d={STARS.slice(0, count).map(starAt).join('')} fill={activeColor} />}
      {count < STARS.length && <Path d={STARS.slice(count).map(starAt).join('')} fill={inactiveColor} />}
    </Svg>
  </View>
)
