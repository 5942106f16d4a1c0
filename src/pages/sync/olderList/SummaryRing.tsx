/*
 * Draws the rating of a unit as a letter inside a progress ring, or a seedling while the unit is
 * unrated. The ring is a chart that stays invisible until it has loaded. Above it lie the letter,
 * which shrinks into place, and a badge with the percentage. A tap runs the flip, which fades the
 * letter out, shows the percentage large and then brings the letter back.
 */
import seedling from '@lobehub/fluent-emoji-3d/assets/1f331.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { Echarts } from '@/components/ui/Echarts'
import type { UnitSummaryV1 } from '@/core/api'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'
import { badgePlace, type LevelColors, lookOf, ringOption, UNRATED } from './rules'

/**
 * In design units: the chart's size and the badge's inline position go through scaleSize before
 * use.
 */
export const RING = 250

const timing = (value: Animated.Value, toValue: number, duration = 500, delay = 0) =>
  Animated.timing(value, { toValue, duration, delay, useNativeDriver: nativeDriver })

/** A tap shows the progress in place of the letter for a few seconds. */
function useFlip() {
  const [isFlipping, setIsFlipping] = useState(false)
  const [letterOpacity] = useState(() => new Animated.Value(1))
  const [percentOpacity] = useState(() => new Animated.Value(0))

  // One flip takes 500 ms to fade the letter out, 500 to fade the percentage in and 2000 to hold
  // it. After these 3000 ms isFlipping turns false, the effect runs again and the letter returns
  // within 500 ms.
  useEffect(() => {
    percentOpacity.setValue(0)
    const animation = isFlipping
      ? Animated.sequence([timing(letterOpacity, 0), timing(percentOpacity, 1), Animated.delay(2000)])
      : timing(letterOpacity, 1)
    // A stopped animation reports finished as false, so the cleanup below does not end a flip by
    // itself.
    animation.start(({ finished }) => finished && setIsFlipping(false))
    return () => animation.stop()
  }, [isFlipping, letterOpacity, percentOpacity])

  // A tap during a flip sets true again, which changes nothing, so it neither restarts nor
  // prolongs the flip.
  return { isFlipping, letterOpacity, percentOpacity, flip: () => setIsFlipping(true) }
}

type Props = { summary: UnitSummaryV1; levelColors: LevelColors }

/** A progress ring around the unit's rating. Remount it to replay its animation. */
export const SummaryRing = (props: Props) =>
  props.summary.level === UNRATED ? <Image source={seedling} style={s.seedling} /> : <RatedRing {...props} />

function RatedRing({ summary, levelColors }: Props) {
  const { level, finished_percent: percent } = summary
  const { letter, hasPlus } = lookOf(level)
  const { isFlipping, letterOpacity, percentOpacity, flip } = useFlip()
  const [isDrawn, setIsDrawn] = useState(false)
  const [scale] = useState(() => new Animated.Value(3))
  const { left, top } = badgePlace(percent)
  const figure = [s.figure, { color: levelColors.color }]

  // The letter starts at three times its size and, after 100 ms, shrinks to normal in 300 ms.
  // Another summary object replays this even without a remount.
  useEffect(() => {
    scale.setValue(3)
    const animation = timing(scale, 1, 300, 100)
    animation.start()
    return () => animation.stop()
  }, [summary, scale])

  // Opacity hides the ring because the chart must be mounted to load at all; it appears 50 ms
  // after onLoadEnd. A percentage of 100 or more gets the smaller font, 80 instead of 96, as it
  // has three digits.
  return (
    <View style={[StyleSheet.absoluteFill, !isDrawn && s.invisible]}>
      <Echarts
        option={ringOption(percent, levelColors)}
        width={scaleSize(RING)}
        height={scaleSize(RING)}
        onLoadEnd={() => setTimeout(() => setIsDrawn(true), 50)}
      />
      <Pressable role="button" aria-label="学习进度" onPress={flip} style={StyleSheet.absoluteFill}>
        <Animated.View style={[s.face, { opacity: letterOpacity }]}>
          <Animated.View style={[s.line, { transform: [{ scale }] }]}>
            <Text style={figure}>{letter}</Text>
            {hasPlus && <Text style={[figure, s.plus]}>+</Text>}
          </Animated.View>
          <Text style={s.caption}>综合评价</Text>
        </Animated.View>
        {isFlipping && (
          <Animated.View style={[s.face, { opacity: percentOpacity }]}>
            <Text style={[figure, percent >= 100 && s.threeDigits]}>
              {percent}
              <Text style={s.percentSign}>%</Text>
            </Text>
            <Text style={s.caption}>学习进度</Text>
          </Animated.View>
        )}
      </Pressable>
      <View style={[s.badge, gradient('#fae14c, #ffb114'), { left: scaleSize(left), top: scaleSize(top) }]}>
        <Text style={s.badgeText}>
          {percent}
          <Text style={s.badgeSign}>%</Text>
        </Text>
      </View>
    </View>
  )
}

/**
 * Both faces are absolute with the same top and width, so the percentage appears exactly where the
 * letter was.
 */
const s = sheet({
  seedling: { alignSelf: 'center', width: 196, height: 196, marginTop: 27 },
  invisible: { opacity: 0 },
  face: { position: 'absolute', top: 52, alignItems: 'center', width: RING },
  line: { flexDirection: 'row' },
  figure: { height: 104, fontSize: 96, lineHeight: 104, fontWeight: 'bold' },
  threeDigits: { fontSize: 80 },
  plus: { fontSize: 40, lineHeight: 56 },
  percentSign: { fontSize: 24 },
  caption: { fontSize: 22, color: colors.textSecondary },
  badge: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    borderRadius: 24,
  },
  badgeText: { fontSize: 18, fontWeight: 'bold', color: colors.white },
  badgeSign: { fontSize: 12 },
})
