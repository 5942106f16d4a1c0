/*
 * Draws a test as a card with a header for the best score and, below it, a tile with the number of
 * questions. Apart from the score caption and the counter word, the wording comes from the caller.
 * Only the lower tile reacts to a press: the header has no handler, and the button shape inside
 * the tile is a plain view.
 */
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import type { SyncTest } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

type Props = {
  /**
   * Only `max_score` and `timu_num` are read, and both go through `numberOf` before they are
   * shown.
   */
  test: SyncTest
  /**
   * An empty string removes the chip altogether, so no empty coloured box is left in front of the
   * title.
   */
  unitLabel: string
  title: string
  countLabel: string
  /**
   * This is only the text on the button shape; `onPress` belongs to the whole tile around it.
   */
  action: string
  onPress: () => void
}

/** A unit's review test with its best score. */
export const TestCard = ({ test, unitLabel, title, countLabel, action, onPress }: Props) => (
  <View style={[s.card, gradient('#FFF3C4, #FFE6A3')]}>
    <View style={s.header}>
      {unitLabel !== '' && <Text style={s.chip}>{unitLabel}</Text>}
      <Text style={s.title}>{title}</Text>
      <Text style={s.label}>历史最高分:</Text>
      <View style={s.underline}>
        <Text style={s.score}>{numberOf(test.max_score)}</Text>
      </View>
    </View>
    <Pressable role="button" onPress={() => onPress()} style={s.tile}>
      <Image source={trophy} style={s.picture} />
      <Text style={[s.label, s.countLine]}>
        {countLabel} <Text style={s.count}>{numberOf(test.timu_num)}</Text>个
      </Text>
      <View style={[s.button, gradient('#FFB03A, #F2700F')]}>
        <Text style={s.buttonText}>{action}</Text>
      </View>
    </Pressable>
  </View>
)

/**
 * The chip is a bare `Text`, and iOS clips the background of a `Text` to its rounded corners only
 * with `overflow: 'hidden'`. The line under the score is the bottom border of a rotated view, so
 * the digits tilt with it by 6 degrees. `countLine` is listed after `label` in the tile, so its
 * size of 26 replaces 24, and its `flex: 1` moves the button to the right end.
 */
const s = sheet({
  card: { gap: 20, padding: 24, borderRadius: 32 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  chip: {
    overflow: 'hidden',
    paddingHorizontal: 16,
    paddingVertical: 4,
    borderRadius: 12,
    fontSize: 24,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#0B7AD6',
  },
  title: { flex: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
  label: { fontSize: 24, color: colors.textSecondary },
  underline: { paddingHorizontal: 6, borderBottomWidth: 4, borderColor: '#FF8A7A', transform: [{ rotate: '-6deg' }] },
  score: { fontSize: 40, fontWeight: 'bold', color: colors.red },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 24,
    borderRadius: 24,
    backgroundColor: colors.card,
  },
  picture: { width: 72, height: 72 },
  countLine: { flex: 1, fontSize: 26 },
  count: { fontSize: 40, fontWeight: 'bold', color: colors.text },
  button: { alignItems: 'center', justifyContent: 'center', width: 168, height: 80, borderRadius: 40 },
  buttonText: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
