import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { IS_HD } from '@/core/style/scaling'
import { isDovrel } from '@/platform/device'

/** The black frame of a full-screen player. Not a `Screen`, whose minimum height is the upright phone's. */
export function LandscapeScreen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const softBar = useVirtualBarHeight() ?? 0
  return (
    // These tablets keep their soft keys at the bottom in landscape too.
    <View style={[s.screen, IS_HD && isDovrel() && { paddingBottom: softBar }]}>
      {isFocused && <StatusBar hidden translucent barStyle="light-content" />}
      <View style={s.player}>{children}</View>
    </View>
  )
}

const s = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  player: { flex: 1, overflow: 'hidden' },
})
