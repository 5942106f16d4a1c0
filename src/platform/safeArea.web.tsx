import type { ReactNode } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { phone } from './phone'

/** A browser's window has no bars: the phone that it plays has. */
export const SafeArea = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={phone.insets}>{children}</SafeAreaInsetsContext>
)
