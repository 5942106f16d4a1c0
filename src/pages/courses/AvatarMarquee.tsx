/*
 * Moves a strip of avatars to the left in cycles of one row each. The end of a cycle's animation
 * raises `cycle`, which renders the next two rows and starts the next animation.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { avatarBatch } from './lessonRules'

const ROW_WIDTH = 7 * scaleSize(32)
/**
 * Seven avatars in 7000 ms make one avatar per second.
 */
const CYCLE = 7000

/** Scrolls through the avatars, seven to a row, without end. A new list starts it again. */
export function AvatarMarquee({ avatars, isActive }: { avatars: string[]; isActive: boolean }) {
  const [translateX] = useState(() => new Animated.Value(0))
  const [progress, setProgress] = useState({ avatars, cycle: 0 })
  // Compares the array itself, not its contents, so a caller that builds a new array on each
  // render keeps restarting the strip.
  if (progress.avatars !== avatars) setProgress({ avatars, cycle: 0 })
  const { cycle } = progress

  useEffect(() => {
    // Cycle 2 runs from -2 to -3 row widths. A pause stops the slide, and the strip returns to the
    // start of its cycle.
    translateX.setValue(-cycle * ROW_WIDTH)
    if (!isActive || avatars.length === 0) return
    const slide = Animated.timing(translateX, {
      toValue: -(cycle + 1) * ROW_WIDTH,
      duration: CYCLE,
      easing: Easing.linear,
      useNativeDriver: nativeDriver,
    })
    // A stopped animation reports `finished` as false, so the cleanup below doesn't advance the
    // cycle.
    slide.start(({ finished }) => finished && setProgress({ avatars, cycle: cycle + 1 }))
    return () => slide.stop()
  }, [avatars, cycle, isActive, translateX])

  // Rows are keyed by batch, so the second row of one cycle stays mounted as the first row of the
  // next.
  return (
    <View aria-hidden style={s.window}>
      {[cycle, cycle + 1].map((batch) => (
        <Animated.View key={batch} style={[s.row, { left: batch * ROW_WIDTH, transform: [{ translateX }] }]}>
          {avatarBatch(avatars, batch).map((avatar, at) => (
            <ServerImage key={at} source={avatar} style={s.avatar} />
          ))}
        </Animated.View>
      ))}
    </View>
  )
}

/**
 * The window is four avatars wide, less than a row, so two rows are enough to fill it throughout a
 * cycle.
 */
const s = sheet({
  window: { width: 128, height: 40, overflow: 'hidden' },
  row: { position: 'absolute', top: 4, flexDirection: 'row' },
  avatar: { width: 32, height: 32, borderWidth: 1, borderRadius: 16, borderColor: colors.white },
})
