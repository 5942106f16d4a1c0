import { type ReactNode, useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { clipped } from '@/platform/clipped'
import { noteWindow, useOrientation } from '@/platform/orientation'
import { StageScale } from '@/platform/stageScale'
import { useWindowSize } from '@/platform/windowSize'

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 }

/** Bars of the system or a browser may take up to a fifth of a side, and come and go: the screens handle that. */
const isNear = (length: number, whole: number) => length > whole * 0.8 && length < whole * 1.25

/** Whether the app as it is laid out fills a window. */
const fills = (width: number, height: number, isLandscape: boolean) =>
  isLandscape
    ? isNear(width, DEVICE_REAL_HEIGHT) && isNear(height, DEVICE_WIDTH)
    : Math.abs(width - DEVICE_WIDTH) < 2 && isNear(height, DEVICE_REAL_HEIGHT)

/**
 * The app is laid out once, for the upright screen. In a window of any other size, as on a tablet that is held sideways, it
 * stands whole in the middle, as large as fits between the system's bars.
 */
export function Stage({ children }: { children: ReactNode }) {
  const { isLandscape, isTurning } = useOrientation()
  const insets = useSafeAreaInsets()
  const window = useWindowSize()
  const isWide = window.width > window.height
  useLayoutEffect(() => noteWindow(isWide), [isWide])
  const isFull =
    fills(window.width, window.height, isLandscape) || (isTurning && fills(window.height, window.width, isLandscape))
  const [width, height] = isLandscape ? [DEVICE_REAL_HEIGHT, DEVICE_WIDTH] : [DEVICE_WIDTH, DEVICE_REAL_HEIGHT]
  const room = {
    width: window.width - insets.left - insets.right,
    height: window.height - insets.top - insets.bottom,
  }
  const scale = isFull ? 1 : Math.min(room.width / width, room.height / height)
  const middle = {
    position: 'absolute',
    left: insets.left + (room.width - width) / 2,
    top: insets.top + (room.height - height) / 2,
    width,
    height,
    overflow: clipped,
    transform: [{ scale }],
  } as const

  return (
    <View style={[s.full, !isFull && isLandscape && s.dark]}>
      {/* Not collapsable: Android would move the app's views to another parent whenever the scale comes or goes. */}
      <View testID="stage" collapsable={false} style={isFull ? s.full : middle}>
        <StageScale value={scale}>
          <SafeAreaInsetsContext value={isFull ? insets : NO_INSETS}>{children}</SafeAreaInsetsContext>
        </StageScale>
      </View>
    </View>
  )
}

const s = StyleSheet.create({
  full: { flex: 1 },
  // Around a video.
  dark: { backgroundColor: '#000000' },
})
