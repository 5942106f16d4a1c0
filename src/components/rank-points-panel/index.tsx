/*
 * Draws what `useRankSequence` reports: a picture or the rank-up animation, the gain, the rank's
 * name, a bar and the points. The panel holds no state of its own. Its one calculation turns the
 * hook's `fill` into a sideways shift of the coloured strip, and the player's end is handed back
 * to the hook, which decides when to finish.
 */
import { Image } from 'expo-image'
import { Animated, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { AnimationView } from '@/components/ui/AnimationView'
import type { RankInfo } from '@/core/api'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { NO_MAXIMUM } from './ranks'
import { useRankSequence } from './useRankSequence'

type Props = {
  /** While false nothing is drawn, but the sequence runs. */
  show: boolean
  /**
   * Without it the gain reads +0 and the sequence still finishes. A new object restarts the
   * sequence, so pass the same one across renders.
   */
  rankInfo?: RankInfo
  onAnimationFinish?: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * Shared by the bar's style and the strip's travel, which must agree for an empty bar to look
 * empty.
 */
const BAR_WIDTH = 132

/** Animates the rank points that a reward has brought. Made for a dark background. */
export function RankPointsPanel({ show, rankInfo, onAnimationFinish, style }: Props) {
  // Stays above the early return: hooks must run on every render, and a hidden panel still has to
  // call `onAnimationFinish`.
  const rank = useRankSequence(rankInfo, onAnimationFinish)
  if (!show) return null

  // The strip is as wide as the bar and slides in from the left, so a fill of 0.25 leaves it three
  // quarters of the width, 99 of 132 units, to the left. Clamping stops a spring that swings past
  // 1 from opening a gap there.
  const translateX = rank.fill.interpolate({
    inputRange: [0, 1],
    outputRange: [-scaleSize(BAR_WIDTH), 0],
    extrapolate: 'clamp',
  })
  return (
    <View style={[s.panel, style]}>
      {rank.animation ? (
        <AnimationView
          source={rank.animation}
          loop={false}
          onAnimationFinish={rank.onAnimationEnd}
          contentStyle={s.picture}
        />
      ) : (
        <Image source={rank.picture} style={s.picture} />
      )}
      <Text style={s.gain}>排位积分+{numberOf(rankInfo?.add_points)}</Text>
      <Text style={s.name}>{rank.name}</Text>
      <View style={s.row}>
        <View style={s.bar}>
          <Animated.View style={[s.fill, gradient('90deg, #FFE27A, #FF9F1C'), { transform: [{ translateX }] }]} />
        </View>
        <Text style={s.points}>
          {rank.points}/{rank.maximum === NO_MAXIMUM ? 'MAX' : rank.maximum}
        </Text>
      </View>
    </View>
  )
}

const s = sheet({
  panel: { alignItems: 'center', gap: 8 },
  picture: { width: 340, height: 340 },
  gain: { fontSize: 40, fontWeight: 'bold', color: colors.reward },
  name: { fontSize: 30, fontWeight: 'bold', color: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bar: { width: BAR_WIDTH, height: 16, borderRadius: 8, overflow: 'hidden', backgroundColor: '#FFFFFF4D' },
  fill: { flex: 1, borderRadius: 8 },
  points: { fontSize: 24, color: colors.white },
})
