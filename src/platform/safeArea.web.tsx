import type { ReactNode } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { phone } from './phone'

/** Provides the fake phone's safe-area insets. */
export const SafeArea = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={phone.insets}>{children}</SafeAreaInsetsContext>
)
