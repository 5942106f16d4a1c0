/*
 * Draws two bars on a common base line, the child's score on the left and the average on the
 * right, with captions in columns of the same width. The child's bar takes its colour from the
 * comparison of the two.
 */
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { AVERAGE_COLOR, scoreColor } from './rules'

/** The child's score beside the average of all learners. */
export const ScoreBars = ({ score, average }: { score: number; average: number }) => (
  <View style={s.chart}>
    <View style={s.bars}>
      <Bar value={score} color={scoreColor(score, average)} />
      <Bar value={average} color={AVERAGE_COLOR} />
    </View>
    <View style={s.captions}>
      <Text style={s.caption}>我的分数</Text>
      <Text style={s.caption}>本知识点平均分</Text>
    </View>
  </View>
)

function Bar({ value, color }: { value: number; color: string }) {
  // A bar of 20 is 40 high, just enough for a margin of 8 and a text line of 32. A lower bar gets
  // its label above it, in the bar's colour instead of white.
  const isInside = value >= 20
  // Limits the drawing but not the label: 120 is drawn as 100, 200 high, and still reads 120.
  const drawn = Math.min(Math.max(value, 0), 100)
  return (
    <View style={s.column}>
      {!isInside && <Text style={[s.value, { color }]}>{value}分</Text>}
      <View style={[s.bar, { height: scaleSize(drawn * 2), backgroundColor: color }]}>
        <View style={[s.stripe, s.top]} />
        <View style={[s.stripe, s.foot]} />
        {isInside && <Text style={[s.value, { marginBottom: scaleSize(drawn * 0.4) }]}>{value}分</Text>}
      </View>
    </View>
  )
}

/**
 * The height of 204 holds the tallest bar of 200 and the base line of 3. The stripes are wider
 * than a bar, so `overflow` has to cut them off.
 */
const s = sheet({
  chart: { alignItems: 'center', marginTop: 36 },
  bars: {
    flexDirection: 'row',
    justifyContent: 'center',
    width: 548,
    height: 204,
    borderBottomWidth: 3,
    borderColor: '#C5CBE9',
  },
  column: { alignItems: 'center', justifyContent: 'flex-end', width: 220 },
  bar: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    width: 110,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
  },
  stripe: {
    position: 'absolute',
    width: 200,
    height: 32,
    backgroundColor: '#FFFFFF1A',
    transform: [{ rotate: '-30deg' }],
  },
  top: { top: 12 },
  foot: { bottom: 12 },
  value: { fontSize: 28, lineHeight: 32, fontWeight: 'bold', color: colors.white },
  captions: { flexDirection: 'row', marginTop: 12 },
  caption: { width: 220, fontSize: 24, textAlign: 'center', color: colors.textSecondary },
})
