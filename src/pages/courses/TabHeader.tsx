/*
 * Draws equally wide tabs and an underline that slides to the active one. The active index belongs
 * to the parent: a press only calls `onChange`, and the bar moves once the new `active` comes
 * back. The positions are computed from the device width, so the header must span the whole
 * screen.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { courseColors } from './courseColors'

/**
 * Titles serve as React keys and must differ, and there must be at least one, since the width is
 * divided by their number.
 */
type Props = { titles: string[]; active: number; onChange: (index: number) => void }

/** The tabs share the width evenly, less this space at each side. */
const SIDE = scaleSize(88)

/** The titles of a course page's swipeable tabs, with a bar that slides to the active one. */
export function TabHeader({ titles, active, onChange }: Props) {
  const tabWidth = (DEVICE_WIDTH - 2 * SIDE) / titles.length
  // The tab's middle less 16, half the underline's width of 32. At a width of 750 with no scaling,
  // two tabs are 287 wide each, which puts the bar at 215.5 and 502.5.
  const underlineX = SIDE + (active + 0.5) * tabWidth - scaleSize(16)
  // Starts at the first active tab, so the bar doesn't slide in on mount. The lazy initialiser
  // keeps one Animated.Value across renders.
  const [translateX] = useState(() => new Animated.Value(underlineX))
  useEffect(() => {
    const config = { toValue: underlineX, duration: 200, easing: Easing.linear, useNativeDriver: nativeDriver }
    Animated.timing(translateX, config).start()
  }, [underlineX, translateX])

  return (
    <View role="tablist" style={[s.bar, { paddingHorizontal: SIDE }]}>
      {titles.map((title, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={index === active}
          onPress={() => onChange(index)}
          style={s.tab}
        >
          <Text style={[s.title, index === active && s.activeTitle]}>{title}</Text>
        </Pressable>
      ))}
      <Animated.View style={[s.underline, { transform: [{ translateX }] }]} />
    </View>
  )
}

const s = sheet({
  bar: { flexDirection: 'row', height: 100, backgroundColor: courseColors.paleViolet },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 30, color: colors.textSecondary },
  activeTitle: { fontWeight: 'bold', color: courseColors.ink },
  underline: {
    position: 'absolute',
    left: 0,
    bottom: 12,
    width: 32,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors.primary,
  },
})
