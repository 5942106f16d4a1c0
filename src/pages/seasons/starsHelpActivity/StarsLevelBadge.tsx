/*
 * Draws a level number inside a ring, both in one colour that tells reached levels from those
 * ahead. The caller's `style` comes last and can override size or border.
 */
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { AHEAD, REACHED, units } from './looks'

type Props = { num: number; isactive: boolean; style?: StyleProp<ViewStyle> }

export function StarsLevelBadge({ num, isactive, style }: Props) {
  const color = isactive ? REACHED : AHEAD
  return (
    <View style={[s.disc, { borderColor: color }, style]}>
      <Text style={[s.number, { color }]}>{num}</Text>
    </View>
  )
}

/**
 * The radius of 28 is half the width of 56, which makes the box a circle.
 */
const s = sheet({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: units(56),
    height: units(56),
    borderWidth: units(4),
    borderRadius: units(28),
    backgroundColor: colors.white,
  },
  number: { fontSize: 28, fontWeight: 'bold' },
})
