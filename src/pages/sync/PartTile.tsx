/*
 * Draws a part as a selectable tile with a two-line text. The status is looked up in a small table
 * that supplies the badge's icon, colour and spoken label. Selection changes the background and
 * the text colour but leaves the badge as it is.
 */
import Check from 'lucide-react-native/icons/check'
import Hourglass from 'lucide-react-native/icons/hourglass'
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { INDIGO, INK } from './palette'

/**
 * A status without an entry here, undefined included, finds no match and the tile shows no badge.
 */
const BADGES = [
  { status: 1, label: '进行中', color: '#FF9B45', Icon: Hourglass },
  { status: 2, label: '已完成', color: '#35BE68', Icon: Check },
]

type Props = {
  text: string
  /** The part's `score.status`. */
  status?: number
  isSelected: boolean
  onPress: () => void
  /**
   * Applied after the base tile but before the selected style, so a caller can change the size or
   * the idle background, while a selected tile still turns indigo.
   */
  style?: StyleProp<ViewStyle>
}

/** A part in a chooser, with its progress in the corner. */
export function PartTile({ text, status, isSelected, onPress, style }: Props) {
  const badge = BADGES.find((one) => one.status === status)
  // The badge uses the bare lucide icon, so its 24 design units are passed through `scaleSize`
  // here.
  return (
    <Pressable
      role="button"
      aria-selected={isSelected}
      onPress={() => onPress()}
      style={[s.tile, style, isSelected && s.selected]}
    >
      <Text numberOfLines={2} style={[s.text, isSelected && s.selectedText]}>
        {text}
      </Text>
      {badge && (
        <View role="img" aria-label={badge.label} style={[s.badge, { backgroundColor: badge.color }]}>
          <badge.Icon size={scaleSize(24)} strokeWidth={3} color={colors.white} />
        </View>
      )}
    </Pressable>
  )
}

/**
 * The badge reaches 12 + 40 = 52 units in from the right edge, which is exactly the horizontal
 * padding; change the three numbers together. Two tiles of 48.5% take 97% of a row and leave 3%
 * for the space between them.
 */
const s = sheet({
  tile: {
    justifyContent: 'center',
    width: '48.5%',
    height: 144,
    // As wide as the badge on both sides, so that the text stays in the middle.
    paddingHorizontal: 52,
    borderRadius: 30,
    backgroundColor: '#f5f5f5',
  },
  selected: { backgroundColor: INDIGO },
  text: { fontSize: 28, fontWeight: 'bold', color: INK, textAlign: 'center' },
  selectedText: { color: colors.white },
  badge: {
    position: 'absolute',
    top: 12,
    right: 12,
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
  },
})
