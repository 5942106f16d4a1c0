/*
 * Draws a full-size loading view with a heading, two hopping figures, a progress bar and two lines
 * of text. The caller owns the progress, the texts and the orientation, and a change of these only
 * redraws the view. The one thing kept here is the animated height inside each hopping figure,
 * which moves while the caller says that the view is seen.
 */
import { Image } from 'expo-image'
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import dice from '@/pages/assets/game/dice.svg'
import background from '@/pages/assets/game/loading-bg.svg'
import stars from '@/pages/assets/game/loading-bg-star.svg'
import cloud from '@/pages/assets/game/loading-bg1.svg'
import rival from '@/pages/assets/game/loading-bg2.svg'
import fox from '@/pages/assets/game/loading-gif.webp'
import mascot from '@/pages/assets/game/loading-ip.webp'
import piece from '@/pages/assets/game/loading-piece.svg'
import title from '@/pages/assets/game/loading-title.svg'
import { nativeDriver } from '@/platform/nativeDriver'
import { piecesIn } from './rules'

type Props = {
  /** In percent. */
  progress: number
  /**
   * Rendered with the status role, so that assistive technology can announce a change.
   */
  status: string
  tip: string
  isLandscape: boolean
  /** Animations run only while the tab is visible. */
  isSeen: boolean
}

/** Covers the game until it has loaded. */
export function LoadingScreen({ progress, status, tip, isLandscape, isSeen }: Props) {
  const { top } = useScreenInsets()
  // Built once and placed in one of two spots: above the pictures in portrait, above the progress
  // bar in landscape.
  const heading = (
    <View style={s.title}>
      <Image source={title} style={StyleSheet.absoluteFill} />
      <Text role="heading" style={s.titleText}>
        数学游戏
      </Text>
    </View>
  )
  // The row style comes last, so in landscape it replaces the column's direction and bottom
  // padding. It sets no top padding, which keeps the inset of the system bar in force.
  return (
    <View style={StyleSheet.absoluteFill}>
      <Image
        source={background}
        contentFit="cover"
        contentPosition={isLandscape ? { top: '64%' } : 'bottom'}
        style={StyleSheet.absoluteFill}
      />
      <View style={[s.column, { paddingTop: top }, isLandscape && s.row]}>
        {!isLandscape && heading}
        <View style={s.pictures}>
          <Image source={stars} style={StyleSheet.absoluteFill} />
          <Image source={cloud} style={s.cloud} />
          <Hopping isMoving={isSeen} style={s.rival}>
            <Image source={rival} style={StyleSheet.absoluteFill} />
          </Hopping>
          <Hopping isMoving={isSeen} delay={250} style={s.fox}>
            <Image source={fox} style={StyleSheet.absoluteFill} />
          </Hopping>
          <Image source={dice} style={s.dice} />
        </View>
        <View style={s.words}>
          {isLandscape && heading}
          <ProgressBar progress={progress} />
          <Text role="status" style={s.status}>
            {status}
          </Text>
          <Text style={s.tip}>小提示:{tip}</Text>
        </View>
      </View>
    </View>
  )
}

/**
 * The same percentage sets the filled width, the mascot's position and the value for screen
 * readers. It is not clamped here, so it has to arrive within 0 to 100. The filled part clips its
 * pieces, so the last one may be cut off.
 */
function ProgressBar({ progress }: { progress: number }) {
  return (
    <View role="progressbar" aria-valuenow={progress} aria-label="加载进度" style={s.bar}>
      <View style={[s.filled, { width: `${progress}%` }]}>
        {Array.from({ length: piecesIn(progress) }, (_, at) => (
          <Image key={at} source={piece} style={s.piece} />
        ))}
      </View>
      <Image source={mascot} style={[s.mascot, { left: `${progress}%` }]} />
    </View>
  )
}

type HoppingProps = { isMoving: boolean; delay?: number; style: StyleProp<ViewStyle>; children: ReactNode }

/**
 * Moves its children up and down for as long as isMoving holds.
 */
function Hopping({ isMoving, delay = 0, style, children }: HoppingProps) {
  // The initializer function runs on the first render only, so one animated value lasts through
  // all later renders.
  const [height] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isMoving) return
    // Animated values do not pass through the style sheet, so the distance is scaled by hand. A
    // negative offset is upwards.
    const to = (toValue: number) =>
      Animated.timing(height, {
        toValue,
        duration: 320,
        easing: Easing.inOut(Easing.quad),
        useNativeDriver: nativeDriver,
      })
    // The delay is part of each round. A round takes 640 ms without a delay and 250 + 640 = 890 ms
    // with 250, so the two figures drift out of step instead of keeping a fixed lag.
    const hops = Animated.loop(Animated.sequence([Animated.delay(delay), to(-scaleSize(28)), to(0)]))
    hops.start()
    // Without this the endless loop would outlive the visible tab, and a changed delay would put a
    // second loop on the same value.
    return () => hops.stop()
  }, [isMoving, delay, height])
  // The shift sits on a wrapper because the given style may have a transform of its own, such as a
  // rotation. An absolutely placed child gives the wrapper no height, so place figures by top: a
  // bottom offset would count from the wrapper's upper edge.
  return (
    <Animated.View style={{ transform: [{ translateY: height }] }}>
      <View style={style}>{children}</View>
    </Animated.View>
  )
}

/**
 * The mascot is 106 wide and pulled back by 64, so it reaches 42 beyond the end of the filled
 * part.
 */
const s = sheet({
  column: { flex: 1, alignItems: 'center', paddingBottom: 160 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 40, paddingBottom: 100 },
  title: { width: 640, height: 264, marginTop: 20 },
  titleText: {
    marginTop: 84,
    fontSize: 80,
    lineHeight: 108,
    fontWeight: '900',
    letterSpacing: 12,
    color: colors.white,
    textAlign: 'center',
    textShadowColor: '#C46A00',
    textShadowOffset: { width: 0, height: 6 },
    textShadowRadius: 1,
  },
  pictures: { width: 640, height: 560 },
  cloud: { position: 'absolute', left: 40, bottom: 0, width: 300, height: 120 },
  rival: { position: 'absolute', top: 60, right: 0, width: 260, height: 280, transform: [{ rotate: '10deg' }] },
  fox: { position: 'absolute', top: 70, left: 10, width: 468, height: 468, transform: [{ rotate: '-10deg' }] },
  dice: { position: 'absolute', right: 70, bottom: 30, width: 120, height: 120, transform: [{ rotate: '12deg' }] },
  words: { alignItems: 'center' },
  bar: {
    width: 520,
    height: 32,
    marginTop: 60,
    borderWidth: 2,
    borderRadius: 16,
    borderColor: colors.white,
    backgroundColor: '#292F50',
  },
  filled: { flexDirection: 'row', height: '100%', overflow: 'hidden', borderRadius: 16 },
  piece: { width: 40, height: 30 },
  mascot: { position: 'absolute', top: -40, width: 106, height: 80, marginLeft: -64 },
  status: { marginTop: 36, fontSize: 32, lineHeight: 44, fontWeight: 'bold', color: '#0A4A7D' },
  tip: { marginTop: 12, fontSize: 26, lineHeight: 36, color: '#0A4A7D' },
})
