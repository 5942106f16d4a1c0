import type { ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { StatusPlaceholder } from '@/components/ui/layout/StatusPlaceholder'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { WebView } from '@/platform/webView'
import type { usePage } from './usePage'

type Props = {
  page: ReturnType<typeof usePage>
  failure: string
  /** Leaves the screen from the failure view, where the screen has no header to do it. */
  onLeave?: () => void
  /** Rendered above the web view, beneath the loading cover. */
  above?: ReactNode
  /** Covers the page until it is ready. A spinner by default; null for no cover. */
  cover?: ReactNode
  coverStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/** Renders a hosted page: its web view or the failure view, and the loading cover. */
export function HostedPageView({ page, failure, onLeave, above, cover, coverStyle, style }: Props) {
  // Destructured, or React Compiler treats all of `page` as a ref and skips this component.
  const { view, viewProps, attempt, hasFailed, isCovered, retry } = page
  return (
    <View style={s.fill}>
      {above}
      {hasFailed ? (
        <View style={s.failure}>
          <StatusPlaceholder type="networkD" text={failure} />
          <PillButton text="刷新" fontSize={32} onPress={retry} style={s.button} />
          {onLeave && <PillButton text="返回" fontSize={32} onPress={onLeave} style={s.button} />}
        </View>
      ) : (
        viewProps.source.uri !== '' && <WebView key={attempt} ref={view} {...viewProps} style={[s.fill, style]} />
      )}
      {isCovered && cover !== null && (
        <View role="progressbar" aria-label="加载中" style={[StyleSheet.absoluteFill, s.cover, coverStyle]}>
          {cover ?? <ActivityIndicator size="large" color={colors.primary} />}
        </View>
      )}
    </View>
  )
}

const s = sheet({
  fill: { flex: 1 },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 32 },
  button: { width: 424, height: 112 },
  cover: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEEEEE' },
})
