/*
 * Draws a selectable tile with a label and an optional medal on the first line and a name on the
 * second. Selection fills the background and turns both texts white, while the medal stays the
 * same.
 */
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { LevelMedal } from '@/components/level-medal'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { INDIGO, INK } from './palette'

type Props = {
  /**
   * Label and name are each cut to one line, so the fixed height of the tile holds for texts of
   * any length.
   */
  label: string
  name: string
  /** The unit's rating. */
  level?: string
  isSelected?: boolean
  /**
   * Applied after `style`, so it also wins over a background colour passed there.
   */
  selectedColor?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A unit or a paper in a chooser. By default two fit in a row. */
export const UnitTile = ({ label, name, level, isSelected = false, selectedColor = INDIGO, onPress, style }: Props) => (
  <Pressable
    role="button"
    aria-selected={isSelected}
    onPress={() => onPress()}
    style={[s.tile, style, isSelected && { backgroundColor: selectedColor }]}
  >
    <View style={s.firstLine}>
      <Text numberOfLines={1} style={[s.label, isSelected && s.selected]}>
        {label}
      </Text>
      {level ? <LevelMedal level={level} size={40} /> : null}
    </View>
    <Text numberOfLines={1} style={[s.name, isSelected && s.selected]}>
      {name}
    </Text>
  </Pressable>
)

/**
 * `flexShrink` on the label and the full-width limit on its line make a long label give way to the
 * medal instead of pushing it out of the tile. Two widths of 48.5% add up to 97%, which leaves 3%
 * of the row as the gap.
 */
const s = sheet({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    width: '48.5%',
    height: 144,
    paddingHorizontal: 12,
    borderRadius: 30,
    backgroundColor: '#f5f5f5',
  },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  label: { flexShrink: 1, fontSize: 28, fontWeight: 'bold', color: INK },
  name: { maxWidth: '100%', fontSize: 24, color: colors.textSecondary },
  selected: { color: colors.white },
})
