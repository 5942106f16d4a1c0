import type { ReactNode } from 'react'
import { initialWindowMetrics, SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context'

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 }

/**
 * Provides the safe-area insets. An app that the system has started in the background has no window to measure yet. It
 * inherits empty insets until then: without any, the provider would draw nothing.
 */
export const SafeArea = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={NO_INSETS}>
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
  </SafeAreaInsetsContext>
)
