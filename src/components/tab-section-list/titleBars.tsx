import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, Pressable, ScrollView, Text, View } from 'react-native'
import type { TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { nativeDriver } from '@/platform/nativeDriver'

function Titles({ widthOf, gap = 0, ...bar }: TitleBarProps & { widthOf: (title: string) => number; gap?: number }) {
  return bar.titleList.map((title, index) => (
    <Pressable
      key={`${index} ${title}`}
      role="tab"
      aria-selected={index === bar.activeIndex}
      onPress={() => bar.onPress(index)}
      style={[s.title, { width: widthOf(title), marginHorizontal: gap / 2 }]}
    >
      <Text
        numberOfLines={1}
        style={[s.text, { color: index === bar.activeIndex ? bar.activeColor : bar.inactiveColor }]}
      >
        {title}
      </Text>
    </Pressable>
  ))
}

function Underline({ x, width, bottom = 0, color }: { x: number; width: number; bottom?: number; color?: string }) {
  const [translateX] = useState(() => new Animated.Value(x))
  useEffect(() => {
    Animated.timing(translateX, {
      toValue: x,
      duration: 200,
      easing: Easing.linear,
      useNativeDriver: nativeDriver,
    }).start()
  }, [x, translateX])
  return <Animated.View style={[s.underline, { width, bottom, backgroundColor: color, transform: [{ translateX }] }]} />
}

/** Titles of one width, spread evenly across the screen. */
export function DefaultTitleBar(props: TitleBarProps) {
  const { titleList, activeIndex, titleWidth = scaleSize(120), verticlePadding = 0, barColor, activeColor } = props
  const step = fractionOf(DEVICE_WIDTH - 2 * verticlePadding - titleWidth, titleList.length - 1)
  return (
    <View role="tablist" style={[s.bar, s.spread, { paddingHorizontal: verticlePadding, backgroundColor: barColor }]}>
      <Titles {...props} widthOf={() => titleWidth} />
      <Underline
        x={verticlePadding + activeIndex * step}
        width={titleWidth}
        bottom={scaleSize(10)}
        color={activeColor}
      />
    </View>
  )
}

const GAP = scaleSize(30)
const widthOfText = (title: string) => scaleSize(title.length * 34 + 10)

/** Titles as wide as their texts, in a row that scrolls the active one towards the middle. @public */
export function ScrollTitleBar(props: TitleBarProps) {
  const { titleList, activeIndex, verticlePadding, barColor, activeColor } = props
  const row = useRef<ScrollView>(null)
  const title = titleList[activeIndex] ?? ''
  const centre =
    titleList.slice(0, activeIndex).reduce((sum, earlier) => sum + widthOfText(earlier), 0) + widthOfText(title) / 2
  const offset = centre + scaleSize(title.length * 17 + 15) - scaleSize(375)
  useEffect(() => {
    row.current?.scrollTo({ x: offset })
  }, [offset])

  return (
    <View style={[s.bar, s.raised, { paddingHorizontal: verticlePadding, backgroundColor: barColor }]}>
      <ScrollView ref={row} role="tablist" horizontal showsHorizontalScrollIndicator={false} style={s.row}>
        <Titles {...props} widthOf={widthOfText} gap={GAP} />
        {titleList.length > 0 && <Underline x={centre + activeIndex * GAP} width={GAP} color={activeColor} />}
      </ScrollView>
    </View>
  )
}

const s = sheet({
  bar: { flexDirection: 'row', alignItems: 'center', height: 90 },
  spread: { justifyContent: 'space-between' },
  raised: { zIndex: 1, borderTopLeftRadius: hd(0, 40), borderTopRightRadius: hd(0, 40) },
  row: { height: 60 },
  title: { justifyContent: 'center', height: 50, marginTop: hd(0, 8) },
  text: { fontSize: hd(32, 28), fontWeight: 'bold', textAlign: 'center' },
  underline: { position: 'absolute', left: 0, height: 8, borderRadius: 6 },
})
