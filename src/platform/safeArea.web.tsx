import type { ReactNode } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { useOrientation } from './orientation'
import { phone } from './phone'

/** Provides the fake phone's safe-area insets. Its notch turns with it. */
export function SafeArea({ children }: { children: ReactNode }) {
  const { isLandscape } = useOrientation()
  const { top, right, bottom, left } = phone.insets
  const insets = isLandscape ? { top: right, right: bottom, bottom: left, left: top } : phone.insets
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
}
