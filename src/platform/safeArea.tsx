import type { ReactNode } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'

/** Provides the safe-area insets. */
export const SafeArea = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
)
