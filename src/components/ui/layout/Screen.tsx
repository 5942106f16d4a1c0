import type { ReactNode } from 'react'
import { type StatusBarStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { colors } from '@/core/style/colors'
import { HeaderBar, type HeaderBarProps } from './HeaderBar'
import { StatusBarLayout } from './StatusBarLayout'

type Edge = 'top' | 'bottom'

type Props = {
  /** The header bar, with its back arrow. */
  header?: Omit<HeaderBarProps, 'text'> & { title?: string }
  /** A dark screen gets a light status bar and a white header. */
  tone?: 'light' | 'dark'
  /** Where the status bar shouldn't follow the tone. */
  barStyle?: StatusBarStyle
  backgroundColor?: string
  /** Drawn behind everything, under the system bars too. */
  backdrop?: ReactNode
  /** Drawn over everything, the system bars' space included: busy layers, guides, sheets. */
  overlay?: ReactNode
  /** The edges that are kept clear. Content that runs under one gets its size from `useScreenInsets`. */
  edges?: readonly Edge[]
  /** For the content below the header. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const BOTH: Edge[] = ['top', 'bottom']

/** The frame of every screen: status bar, safe area, Android's soft keys, header and background. */
export function Screen({
  header,
  tone = 'light',
  barStyle,
  backgroundColor = colors.white,
  backdrop,
  overlay,
  edges = BOTH,
  style,
  children,
}: Props) {
  const { top, bottom } = useScreenInsets()
  const isLight = tone === 'light'
  const padding = { paddingTop: edges.includes('top') ? top : 0, paddingBottom: edges.includes('bottom') ? bottom : 0 }
  return (
    <StatusBarLayout
      translucent
      barStyle={barStyle ?? (isLight ? 'dark-content' : 'light-content')}
      backgroundColor={backgroundColor}
    >
      {backdrop && <View style={[StyleSheet.absoluteFill, s.backdrop]}>{backdrop}</View>}
      <View style={[s.fill, padding]}>
        {header && <HeaderBar isTheme={isLight} text={header.title} {...header} />}
        <View style={[s.fill, style]}>{children}</View>
      </View>
      {overlay}
    </StatusBarLayout>
  )
}

const s = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { overflow: 'hidden', pointerEvents: 'none' },
})
