import { type ReactNode, type RefObject, useRef, useState } from 'react'
import {
  ActivityIndicator,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  Text,
  type ViewStyle,
} from 'react-native'
import { noteScroll, whenIdle } from '@/core/navigation/whenIdle'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

type Props = {
  children?: ReactNode
  /** Loads more near the end. Scroll events are ignored until it settles. Not needed for a complete list. */
  onLoading?: () => Promise<unknown>
  allLoaded?: boolean
  onScroll?: (event: ScrollEvent) => void
  outFirst?: (isAwayFromTop: boolean, list: ScrollView | null) => void
  scrollRef?: RefObject<ScrollView | null>
  onLayout?: (event: LayoutChangeEvent) => void
  contentStyle?: StyleProp<ViewStyle>
}

const LOAD_DISTANCE = scaleSize(100)

export function LoadMoreScrollView({
  children,
  onLoading,
  allLoaded = false,
  onScroll,
  outFirst,
  scrollRef,
  onLayout,
  contentStyle,
}: Props) {
  const ownRef = useRef<ScrollView>(null)
  const list = scrollRef ?? ownRef
  // The ref blocks scroll events that fire before the spinner renders.
  const isPending = useRef(false)
  const lastOffset = useRef(0)
  const [isLoading, setIsLoading] = useState(false)
  const [isAwayFromTop, setIsAwayFromTop] = useState(false)

  const setPending = (value: boolean) => {
    isPending.current = value
    setIsLoading(value)
  }

  const loadMore = () => onLoading?.()
  const load = async () => {
    setPending(true)
    try {
      await loadMore()
      whenIdle(() => setPending(false))
    } catch {
      // The next scroll near the end retries.
      setPending(false)
    }
  }

  const follow = (event: ScrollEvent) => {
    noteScroll()
    const { contentSize, contentOffset, layoutMeasurement } = event.nativeEvent
    const isUpwards = contentOffset.y < lastOffset.current
    lastOffset.current = contentOffset.y
    if (isPending.current) return
    const isAway = contentOffset.y > 0
    setIsAwayFromTop(isAway)
    const remaining = contentSize.height - contentOffset.y - layoutMeasurement.height
    // Removing the spinner shortens the list and fires a scroll event. Loading on that event would retry forever while
    // offline.
    const isPulledUp = isUpwards && remaining < 1
    if (remaining >= LOAD_DISTANCE || allLoaded || isPulledUp) onScroll?.(event)
    else load()
    outFirst?.(isAway, list.current)
  }

  return (
    <ScrollView
      ref={list}
      alwaysBounceVertical
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={35}
      onScroll={follow}
      onLayout={onLayout}
      contentContainerStyle={contentStyle}
    >
      {children}
      {isLoading && <ActivityIndicator size="small" color="#16AAFF" style={s.spinner} />}
      {!isLoading && allLoaded && isAwayFromTop && <Text style={s.end}>我是有底线哒～</Text>}
    </ScrollView>
  )
}

const s = sheet({
  spinner: { margin: 32 },
  end: { margin: 32, fontSize: 24, color: colors.textHint, textAlign: 'center' },
})
