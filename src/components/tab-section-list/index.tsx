import { Children, type ComponentType, isValidElement, type ReactNode, useEffect, useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import type { TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { sectionAt, sectionTop } from './rules'
import { DefaultTitleBar } from './titleBars'

/** @public */
export { DefaultTitleBar, ScrollTitleBar } from './titleBars'

type Props = Partial<Omit<TitleBarProps, 'activeIndex' | 'onPress'>> & {
  /** The sections, one per title. */
  children?: ReactNode
  /** Of the frame around each section. */
  width?: number
  Titlebar?: ComponentType<TitleBarProps>
  /** Called for a pressed title, not for scrolling. */
  onActiveChange?: (index: number) => void
  /** The list's key in `TabVideoScrollFunc`. */
  id?: string
  scrollIndex?: number
}

/** By list id: scrolls that list to its `scrollIndex`. */
export const TabVideoScrollFunc: Partial<Record<string, () => void>> = {}

const register = (id: string, jump: () => void) => {
  TabVideoScrollFunc[id] = jump
}

/** After a title is pressed, the titles ignore scrolling for so many ms. */
const SCROLL_TIME = 1000
const DEFAULT_TITLES = ['15分钟', '30分钟', '45分钟']

/** Sections in one vertical list, under a title bar that follows the scroll. Fills the height that its parent leaves. */
export function TabSectionList({
  children,
  width = DEVICE_WIDTH,
  titleList = DEFAULT_TITLES,
  Titlebar = DefaultTitleBar,
  titleWidth = scaleSize(120),
  verticlePadding = scaleSize(30),
  activeColor = '#19D69D',
  inactiveColor = '#999999',
  barColor = '#ffffff',
  onActiveChange,
  id,
  scrollIndex = 0,
}: Props) {
  const sections = Children.toArray(children).filter(isValidElement)
  const list = useRef<ScrollView>(null)
  const measured = useRef(new Map<string | null, number>())
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [activeIndex, setActiveIndex] = useState(0)
  const [listHeight, setListHeight] = useState(0)

  const heights = () => sections.map(({ key }) => measured.current.get(key) ?? 0)
  const jumpTo = (index: number) => {
    setActiveIndex(index)
    list.current?.scrollTo({ y: sectionTop(heights(), index) })
  }

  const pressTitle = (index: number) => {
    onActiveChange?.(index)
    clearTimeout(pause.current)
    pause.current = setTimeout(() => {
      pause.current = undefined
    }, SCROLL_TIME)
    jumpTo(index)
  }

  useEffect(() => {
    if (id) register(id, () => jumpTo(scrollIndex))
  })
  useEffect(() => () => clearTimeout(pause.current), [])

  return (
    <View style={s.frame}>
      <Titlebar
        {...{ titleList, titleWidth, verticlePadding, barColor, activeColor, inactiveColor, activeIndex }}
        onPress={pressTitle}
      />
      <ScrollView
        ref={list}
        style={s.list}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => setListHeight(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => {
          if (pause.current === undefined) setActiveIndex(sectionAt(heights(), nativeEvent.contentOffset.y))
        }}
      >
        {sections.map((section, index) => (
          <View
            key={section.key}
            onLayout={({ nativeEvent }) => measured.current.set(section.key, nativeEvent.layout.height)}
            // The last section fills the list, so that it too can scroll to the top.
            style={[{ width }, index === sections.length - 1 && { minHeight: listHeight }]}
          >
            {section}
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

const s = sheet({
  frame: { flex: 1, overflow: 'hidden' },
  list: { flex: 1, borderBottomLeftRadius: hd(0, 36), borderBottomRightRadius: hd(0, 36) },
})
