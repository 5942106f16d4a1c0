import { type StyleProp, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** The red dot on its parent's top right corner: a reward is waiting. */
export const RewardDot = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View role="img" aria-label="有奖励" style={[s.dot, style]} />
)

const s = sheet({
  dot: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 24,
    height: 24,
    borderWidth: 3,
    borderRadius: 12,
    borderColor: colors.white,
    backgroundColor: colors.attention,
    pointerEvents: 'none',
  },
})
