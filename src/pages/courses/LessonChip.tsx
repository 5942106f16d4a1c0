/*
 * Draws one lesson as a fixed-height chip whose look depends on three independent flags. A watched
 * lesson gets a check mark, a selected one gets a PlayingMark that `isPlaying` controls, and both
 * can show at once. Badges float over the top right corner without taking up room in the chip.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check'
import { Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { PlayingMark } from '@/components/ui/PlayingMark'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { courseColors } from './courseColors'

/**
 * `isPlaying` has no effect unless the chip is selected. Badge texts serve as React keys, so they
 * must differ within one chip.
 */
type Props = { text: string; isSelected: boolean; isWatched: boolean; isPlaying: boolean; badges?: string[] }

/** A lesson in the strip of the trial or topic course page. */
export const LessonChip = ({ text, isSelected, isWatched, isPlaying, badges = [] }: Props) => (
  <View style={[s.chip, isWatched && s.watched, isSelected && s.selected]}>
    {isWatched && (
      <View role="img" aria-label="已看完">
        <LineIcon of={CircleCheck} size={36} color={colors.white} fill={courseColors.done} />
      </View>
    )}
    <Text numberOfLines={1} style={[s.text, isSelected && s.selectedText]}>
      {text}
    </Text>
    {isSelected && <PlayingMark isPlaying={isPlaying} color={courseColors.done} />}
    <View style={s.badges}>
      {badges.map((badge) => (
        <Text key={badge} numberOfLines={1} style={[s.badge, badge === '上次学到这' && s.lastBadge]}>
          {badge}
        </Text>
      ))}
    </View>
  </View>
)

/**
 * `selected` comes after `watched` in the style list, so its colours win when both apply. The
 * border is 3 wide in every state, which keeps the chip from changing size. Badges are placed from
 * inside that border: 18 up less 3 leaves them 15 above the chip's edge, half their line height of
 * 30, so a clipping parent needs that much room above.
 */
const s = sheet({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minWidth: 240,
    height: 96,
    paddingHorizontal: 24,
    borderWidth: 3,
    borderRadius: 24,
    borderColor: colors.greyPale,
    backgroundColor: colors.greyPale,
  },
  watched: { borderColor: '#E4E4EE', backgroundColor: colors.white },
  selected: { borderColor: courseColors.violet, backgroundColor: courseColors.paleViolet },
  text: { fontSize: 28, color: courseColors.ink },
  selectedText: { fontWeight: 'bold', color: courseColors.deepViolet },
  badges: { position: 'absolute', top: -18, right: -3, flexDirection: 'row', gap: 4 },
  badge: {
    paddingHorizontal: 8,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 30,
    color: '#8A4B00',
    backgroundColor: '#FFE08A',
  },
  lastBadge: { color: colors.white, backgroundColor: courseColors.deepViolet },
})
