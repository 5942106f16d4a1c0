import {
  Children,
  isValidElement,
  type ReactElement,
  type ReactNode,
  startTransition,
  useEffect,
  useState,
} from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { TabInView, type TabKey, TabOpen } from '@/core/navigation'
import { whenAtRest } from '@/core/navigation/whenIdle'
import { changeWaH, hideAppTab, showAppTab } from '@/core/ports/appTab'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH, WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import { hd, IS_HD, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { newSignal } from '@/core/utils/newSignal'
import { clipped } from '@/platform/clipped'
import { nativeDriver } from '@/platform/nativeDriver'
import { offstage } from '@/platform/offstage'
import { os } from '@/platform/os'
import { ScreenGuard } from '../ScreenGuard'
import { ScaleAnimView } from './ScaleAnimView'

export type TabBarItem = {
  text: string
  key: TabKey
  activeIcon: ReactElement
  inactiveIcon: ReactElement
  redDot: boolean
  /** The page is scrolled away from its top: a press on the active tab brings it back. */
  outFirst?: boolean
  activeTextColor?: string
}

type Props = {
  barList: TabBarItem[]
  activeKey: TabKey
  onActiveKeyChange: (key: TabKey, oldKey: TabKey) => void
  scrollToTop?: () => void
  /** The pages, each keyed by its tab. */
  children: ReactNode
}

function pagesOf(children: ReactNode) {
  const pages: ReactElement[] = []
  Children.forEach(children, (child) => {
    if (isValidElement(child) && child.key !== null) pages.push(child)
  })
  return pages
}

/** The root tab pages side by side, with the tab bar overlaid. */
export function AppTabPager({ barList, activeKey, onActiveKeyChange, scrollToTop, children }: Props) {
  const isLight = useAppSelector(selectThemeType) === 'lightTheme'
  const softBar = useVirtualBarHeight() ?? 0
  const { bottom, right } = useSafeAreaInsets()
  const [{ width, height }, setSize] = useState(WHOLE_SCREEN)
  const [edge, setEdge] = useState<Edge>('bottom')
  const [isBarHidden, setIsBarHidden] = useState(false)
  const [barOffset] = useState(() => new Animated.Value(0))
  const [drawn, setDrawn] = useState(0)
  const pages = pagesOf(children)
  const active = pages.findIndex(({ key }) => key === activeKey)
  /** Extra bar height on phones with a bottom inset, unless the safe area already pads for it. */
  const growth = bottom > 0 ? bottom - scaleSize(10) : 0
  const rest = os === 'android' && edge === 'bottom' ? 0 : growth

  useEffect(() => {
    const slide = (toValue: number) =>
      Animated.timing(barOffset, { toValue, duration: 800, useNativeDriver: nativeDriver })
    const unbind = [
      hideAppTab.is(() => {
        setEdge('right')
        setIsBarHidden(true)
        slide(IS_HD ? width * 0.14 : scaleSize(180) + growth).start()
      }),
      showAppTab.is(() => {
        setIsBarHidden(false)
        slide(0).start(({ finished }) => finished && setEdge('bottom'))
      }),
      changeWaH.is((mode) => {
        setEdge(mode === 1 ? 'right' : 'bottom')
        setSize(mode === 1 ? { width: DEVICE_REAL_HEIGHT, height: DEVICE_WIDTH + softBar } : WHOLE_SCREEN)
      }),
    ]
    return () => {
      for (const free of unbind) free()
    }
  }, [barOffset, width, growth, softBar])

  const press = ({ key, outFirst }: TabBarItem) => {
    if (isBarHidden) return
    if (outFirst && key === activeKey) scrollToTop?.()
    onActiveKeyChange(key, activeKey)
  }

  const isDark = isLight && activeKey !== 'gameCenter' && activeKey !== 'UserPage'
  const isMeasured = softBar > 0 || width !== DEVICE_WIDTH

  return (
    <StatusBarLayout
      translucent
      backgroundColor="rgba(0,0,0,0)"
      barStyle={isDark ? 'dark-content' : 'light-content'}
      statusColor={isDark ? colors.white : 'rgba(0,0,0,0)'}
    >
      {/* Not a `SafeAreaView`, which keeps clear of the window's edges, wherever the app is drawn in it. */}
      <View style={[s.safe, os === 'ios' || edge === 'right' ? { paddingRight: right } : { paddingBottom: bottom }]}>
        <View style={[s.box, { width, height: isMeasured ? height - softBar : '100%' }]}>
          <View style={[s.row, { width: pages.length * width, transform: [{ translateX: -active * width }] }]}>
            {pages.map((page, at) => (
              <View key={page.key} aria-hidden={at !== active} style={[{ width }, at !== active && offstage]}>
                <Page
                  isOpen={at === active}
                  isDue={at === active || (drawn > 0 && at <= drawn)}
                  onDrawn={() => startTransition(() => setDrawn((count) => count + 1))}
                >
                  {page}
                </Page>
              </View>
            ))}
          </View>
          <Animated.View
            role="tablist"
            style={[
              s.bar,
              { height: IS_HD ? width * 0.091 : scaleSize(108) + rest, transform: [{ translateY: barOffset }] },
            ]}
          >
            <View style={[StyleSheet.absoluteFill, s.plate]} />
            {barList.map((item, at) => (
              <BarItem
                key={item.key}
                item={item}
                isActive={item.key === activeKey}
                isMiddle={at === 2}
                width={width / barList.length}
                below={rest || scaleSize(10)}
                onPress={() => press(item)}
              />
            ))}
          </Animated.View>
        </View>
      </View>
    </StatusBarLayout>
  )
}

type PageProps = {
  isOpen: boolean
  isDue: boolean
  onDrawn: () => void
  children: ReactNode
}

/** What a tab's page knows of its tab, without rendering again when another one opens. */
function newTab(isOpen: boolean) {
  const returns = newSignal()
  return {
    isOpen: () => isOpen,
    onReturn: returns.listen,
    change: (isOpenNow: boolean) => {
      const hasReturned = isOpenNow && !isOpen
      isOpen = isOpenNow
      if (hasReturned) returns.tell()
    },
  }
}

/** Mounts its tab once `isDue` is true, then keeps it mounted. */
function Page({ isOpen, isDue, onDrawn, children }: PageProps) {
  const [tab] = useState(() => newTab(isOpen))
  const [isThere, setIsThere] = useState(isDue)
  useEffect(() => tab.change(isOpen), [tab, isOpen])
  if (isDue && !isThere) setIsThere(true)
  if (!isThere) return null
  return (
    <TabOpen value={tab}>
      <TabInView value={isOpen}>
        <ScreenGuard>
          {children}
          <Drawn then={onDrawn} />
        </ScreenGuard>
      </TabInView>
    </TabOpen>
  )
}

/** Long enough for a slow device to finish the open tab first. */
const LONGEST_WAIT = 3000

/** Calls `then` once the user rests after mounting, so that unopened tabs mount one at a time. */
function Drawn({ then }: { then: () => void }) {
  useEffect(() => whenAtRest(then, LONGEST_WAIT), [])
  return null
}

type BarItemProps = {
  item: TabBarItem
  isActive: boolean
  isMiddle: boolean
  width: number
  /** The space under the bar's items. */
  below: number
  onPress: () => void
}

function BarItem({ item, isActive, isMiddle, width, below, onPress }: BarItemProps) {
  const { text, activeIcon, inactiveIcon, redDot, activeTextColor = colors.primary } = item
  return (
    <Pressable
      role="tab"
      aria-selected={isActive}
      style={({ pressed }) => [s.item, { width, paddingBottom: below + scaleSize(6) }, pressed && s.pressed]}
      onPress={onPress}
    >
      <View style={s.group}>
        <View>
          {isMiddle && <View style={[s.disc, isActive && s.activeDisc]} />}
          {isActive ? (
            <ScaleAnimView minSize={0.4} maxSize={1} animateType="spring" onPress={onPress}>
              {activeIcon}
            </ScaleAnimView>
          ) : (
            inactiveIcon
          )}
        </View>
        <Text style={[s.text, IS_HD && s.beside, isActive && { color: activeTextColor }]}>{text}</Text>
        {redDot && <View role="img" aria-label="有新内容" style={[s.dot, isMiddle && s.middleDot]} />}
      </View>
    </Pressable>
  )
}

const s = sheet({
  safe: { flex: 1 },
  box: { overflow: clipped },
  row: { flexDirection: 'row', height: '100%' },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  plate: {
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: '#EAEAEA',
    borderTopLeftRadius: hd(32, 24),
    borderTopRightRadius: hd(32, 24),
    backgroundColor: colors.white,
  },
  item: { height: '100%', alignItems: 'center', justifyContent: 'flex-end' },
  pressed: { opacity: 0.1 },
  group: { flexDirection: hd('column', 'row'), alignItems: hd('center', 'flex-end'), gap: hd(0, 8) },
  disc: { position: 'absolute', top: -8, left: -8, width: 128, height: 128, borderRadius: 64 },
  activeDisc: { backgroundColor: colors.white },
  text: { fontSize: 20, color: '#c5c5c5' },
  // As high as an icon, so that all labels stand in one line, that of the large middle icon too.
  beside: { lineHeight: 45 },
  dot: {
    position: 'absolute',
    top: -10,
    right: -10,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: colors.attention,
  },
  middleDot: { top: 24, right: 8 },
})
