import { Pressable, type StyleProp, Text, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** The "?" tab in its parent's top right corner. */
export const RulesButton = ({ style, onPress }: { style: StyleProp<ViewStyle>; onPress: () => void }) => (
  <Pressable
    role="button"
    aria-label="活动规则"
    hitSlop={scaleSize(20)}
    onPress={() => onPress()}
    style={[s.tab, style]}
  >
    <Text style={s.mark}>?</Text>
  </Pressable>
)

const s = sheet({
  tab: {
    position: 'absolute',
    top: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 56,
    borderBottomLeftRadius: 28,
  },
  mark: { fontSize: 34, fontWeight: 'bold', color: colors.white },
})
