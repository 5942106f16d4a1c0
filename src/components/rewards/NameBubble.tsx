/*
 * Draws a small label with a pointer towards its parent above. It takes no touches, so what lies
 * beneath can still be pressed.
 */
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** A name centred below its parent, which needs a `zIndex` to lie over its neighbours. Time it with `useBriefly`. */
export const NameBubble = ({ name, style }: { name: string; style?: StyleProp<ViewStyle> }) => (
  <View style={[s.anchor, style]}>
    <View style={s.pointer} />
    <View style={s.box}>
      <Text numberOfLines={1} style={s.name}>
        {name}
      </Text>
    </View>
  </View>
)

/**
 * Shared by the pointer and the box, so that they look like one shape.
 */
const GROUND = colors.greyPale

/**
 * The anchor's fixed 400 units free the name from a narrow parent's width, and the margin of -200,
 * half of that, centres it. The box covers the lower part of the turned square, leaving a
 * triangle.
 */
const s = sheet({
  anchor: {
    position: 'absolute',
    top: '92%',
    left: '50%',
    zIndex: 9,
    alignItems: 'center',
    width: 400,
    marginLeft: -200,
    pointerEvents: 'none',
  },
  pointer: { width: 18, height: 18, marginBottom: -10, backgroundColor: GROUND, transform: [{ rotate: '45deg' }] },
  box: {
    paddingHorizontal: 18,
    paddingVertical: 8,
    borderRadius: 16,
    backgroundColor: GROUND,
    boxShadow: '0 2px 5px rgba(0, 0, 0, 0.2)',
  },
  name: { fontSize: 24, fontWeight: 'bold', color: colors.textSecondary },
})
