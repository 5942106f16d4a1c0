/*
 * Presents a unit's summary in two layers: a backdrop in the colours of its level, and a panel
 * with the rating ring and four study figures. The page calls useLevelColors once and hands the
 * result to both layers, so they match. An unrated unit gets neutral colours and an invitation to
 * start in place of a ranking.
 */
import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { AnimationView } from '@/components/ui/AnimationView'
import type { UnitSummaryV1 } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { animationKeyOf, type LevelColors, lookOf, START_COLORS, UNRATED } from './rules'
import { RING, SummaryRing } from './SummaryRing'

/** The colours of the last level that had some. */
export function useLevelColors(level: string) {
  // Starts with START_COLORS, which serve until a level brings its own.
  const [kept, setKept] = useState(START_COLORS)
  const own = lookOf(level).colors
  // Setting state while rendering makes React render again at once, without showing the old
  // colours first. The comparison ends this after one round, provided lookOf returns the same
  // colours object for the same level.
  if (own && own !== kept) setKept(own)
  return own ?? kept
}

type Props = { summary: UnitSummaryV1; levelColors: LevelColors }

/** What lies behind the top of the page: the level's gradient and its animation. */
export function LevelBackground({ summary: { level }, levelColors }: Props) {
  // The animation is unmounted while the page is out of focus and starts anew on return.
  const isFocused = useIsFocused()
  const { animation } = lookOf(level)
  // An unrated unit must not use levelColors here, since these may still be those of the level
  // shown before.
  const top = level === UNRATED ? colors.primaryPale : levelColors.top
  return (
    <>
      <View style={[s.gradient, gradient(`${top} 40%, #fcfcfc 110%`)]} />
      {animation && isFocused && (
        <AnimationView key={animationKeyOf(level)} source={animation} contentStyle={s.animation} />
      )}
    </>
  )
}

/** The ring starts again with each response. */
export function UnitSummaryPanel({ summary, levelColors, isLoading }: Props & { isLoading: boolean }) {
  // UNRATED differs from an empty level: the former shows the seedling, the latter no ring, though
  // its texts are those of a rated unit.
  const isRated = summary.level !== UNRATED
  const figures = [
    { caption: '学习时长', value: summary.learned_duration, unit: 'min', color: colors.primary },
    { caption: '重难点视频', value: summary.finished_video_num, unit: `/${summary.video_num}`, color: colors.primary },
    {
      caption: '课后习题',
      value: summary.done_q_num,
      unit: `/${summary.all_q_num}`,
      color: isRated ? '#12e072' : colors.primary,
    },
    { caption: '习题正确率', value: summary.precision, unit: '%', color: isRated ? levelColors.color : colors.primary },
  ]

  // The ring is left out while a request runs and mounted again afterwards, which is what replays
  // its animation, even when the new figures equal the old.
  return (
    <View style={s.panel}>
      <View style={s.row}>
        <View style={s.words}>
          <Text role="heading" style={s.title}>
            单元小结
          </Text>
          {isRated ? (
            <Text style={s.ahead}>
              超过<Text style={[s.aheadPercent, { color: levelColors.color }]}>{summary.level_percent}%</Text>的孩子
            </Text>
          ) : (
            <Text style={s.ahead}>快来开始学习吧</Text>
          )}
        </View>
        <View style={s.ring}>
          {!isLoading && summary.level !== '' && <SummaryRing summary={summary} levelColors={levelColors} />}
        </View>
      </View>
      <Text style={s.learned}>本单元已学习</Text>
      <View style={s.figures}>
        {figures.map(({ caption, value, unit, color }, index) => (
          <View key={caption} style={[s.figure, index > 0 && s.divided]}>
            <Text style={s.unit}>
              <Text style={[s.value, { color }]}>{value}</Text>
              {unit}
            </Text>
            <Text style={s.caption}>{caption}</Text>
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * The ring's box has a fixed size, so the row keeps its height and the figures below do not jump
 * while the ring is absent.
 */
const s = sheet({
  gradient: { height: 572 },
  animation: { position: 'absolute', top: 0, left: 0, width: '100%' },
  panel: { paddingHorizontal: SIDE_SPACE, paddingBottom: 24 },
  row: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 8 },
  title: { fontSize: 30, fontWeight: 'bold', color: colors.textSecondary },
  ahead: { fontSize: 40, fontWeight: 'bold', color: colors.text },
  aheadPercent: { fontSize: 60 },
  ring: { width: RING, height: RING },
  learned: { marginTop: -24, marginBottom: 12, fontSize: 26, fontWeight: 'bold', color: colors.text },
  figures: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center' },
  divided: { borderLeftWidth: 1, borderColor: '#00000022' },
  value: { fontSize: hd(48, 60), fontWeight: 'bold' },
  unit: { fontSize: hd(20, 24), color: colors.textSecondary },
  caption: { fontSize: hd(24, 28), color: colors.textSecondary },
})
