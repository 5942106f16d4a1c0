import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { IS_HD } from '@/core/style/scaling'
import { isDovrel } from '@/platform/device'

/**
 * The black frame of a full-screen player, clear of soft keys and notches. Not a `Screen`, whose minimum height is the
 * upright phone's.
 */
export function LandscapeScreen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const { top, right, bottom, left } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0
  // These tablets keep their soft keys at the bottom in landscape too.
  const keys = IS_HD && isDovrel() ? softBar : 0
  return (
    <View
      style={[
        s.screen,
        { paddingTop: top, paddingRight: right, paddingBottom: Math.max(bottom, keys), paddingLeft: left },
      ]}
    >
      {isFocused && <StatusBar hidden translucent barStyle="light-content" />}
      <View style={s.player}>{children}</View>
    </View>
  )
}

const s = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  player: { flex: 1, overflow: 'hidden' },
})
