import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Pointer } from '../LastMarker'

/** The button that resumes the last practice. */
export const StartButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [s.button, pressed && s.pressed]}>
    <Text numberOfLines={1} ellipsizeMode="middle" style={s.text}>
      开启学习
    </Text>
    <View style={s.pointer}>
      <Pointer color={colors.white} />
    </View>
  </Pressable>
)

const s = sheet({
  button: {
    position: 'absolute',
    bottom: 16,
    left: hd(156, 348),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: hd(432, 456),
    height: hd(96, 72),
    borderRadius: hd(50, 36),
    backgroundColor: colors.primary,
  },
  pressed: { opacity: 0.7 },
  text: { fontSize: hd(36, 30), color: colors.white },
  pointer: { transform: [{ rotate: '-90deg' }] },
})
