import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { Animated, Pressable, ScrollView, Text, View } from 'react-native'
import { whenIdle } from '@/core/navigation/whenIdle'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import tag from '@/pages/assets/unitlist/tag.svg'
import { nativeDriver } from '@/platform/nativeDriver'
import type { TitleBarProps } from './SwipeTabPager'

type Props = TitleBarProps & {
  /** The main line of each cell; `titleList` stands below it. */
  unitNameList: string[]
  barHeight?: number
  tagImage?: number
  notShowLine?: boolean
}

/** A scrolling bar of unit titles. An indicator slides under the active one, which scrolls towards the centre. */
export function ScrollTitleBarNew({
  titleList,
  unitNameList,
  activeIndex,
  titleWidth = scaleSize(200),
  verticlePadding = 0,
  barHeight = scaleSize(105),
  barColor,
  activeColor = colors.white,
  inactiveColor = colors.white,
  tagImage = tag,
  notShowLine = false,
  onPress,
}: Props) {
  const strip = useRef<ScrollView>(null)
  const [tagOffset] = useState(() => new Animated.Value(activeIndex * titleWidth))
  // A reload brings a new list, but leaves the strip where the user has scrolled it.
  const hasTitles = titleList.length > 0

  useEffect(() => {
    if (!hasTitles) return
    return whenIdle(() => {
      const toValue = activeIndex * titleWidth
      Animated.timing(tagOffset, {
        toValue,
        duration: 200,
        easing: (time) => time,
        useNativeDriver: nativeDriver,
      }).start()
      strip.current?.scrollTo({ x: toValue + titleWidth / 2 - scaleSize(340) })
    })
  }, [activeIndex, hasTitles, titleWidth, tagOffset])

  return (
    <View
      style={[
        s.bar,
        {
          width: DEVICE_WIDTH,
          height: barHeight + scaleSize(25),
          paddingHorizontal: verticlePadding,
          backgroundColor: barColor,
        },
      ]}
    >
      <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} style={{ height: barHeight }}>
        <View role="tablist" style={s.cells}>
          {titleList.map((title, index) => {
            const isActive = index === activeIndex
            const color = isActive ? activeColor : inactiveColor
            return (
              <View key={`${index} ${title}`}>
                <Pressable
                  role="tab"
                  aria-selected={isActive}
                  onPress={() => onPress(index)}
                  style={({ pressed }) => [s.item, { width: titleWidth }, isActive && s.active, pressed && s.pressed]}
                >
                  <Text numberOfLines={1} style={[s.unit, { color }]}>
                    {unitNameList[index]}
                  </Text>
                  {title !== '' && (
                    <Text numberOfLines={1} style={[s.title, { color }]}>
                      {title}
                    </Text>
                  )}
                </Pressable>
                {!notShowLine && index < titleList.length - 1 && <View style={s.divider} />}
              </View>
            )
          })}
        </View>
        <Animated.View
          style={[s.tag, { left: (titleWidth - scaleSize(74)) / 2, transform: [{ translateX: tagOffset }] }]}
        >
          <Image source={tagImage} style={s.tagPicture} />
        </Animated.View>
      </ScrollView>
    </View>
  )
}

const s = sheet({
  bar: { flexDirection: 'row', alignItems: 'center', paddingTop: 15, paddingBottom: 25 },
  cells: { flexDirection: 'row' },
  item: { marginTop: 4, alignItems: 'center' },
  active: { transform: [{ scale: 1.1 }] },
  pressed: { opacity: 0.7 },
  unit: {
    width: '100%',
    height: 40,
    lineHeight: 40,
    fontSize: hd(26, 28),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  title: { width: '100%', height: 40, lineHeight: 40, fontSize: hd(18, 22), textAlign: 'center' },
  divider: { position: 'absolute', top: 15, right: 0, width: 1.5, height: 28, backgroundColor: '#7E77C0' },
  tag: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  tagPicture: { width: 74, height: 35 },
})
