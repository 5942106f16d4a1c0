import type { ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { StatusPlaceholder } from '@/components/ui/layout/StatusPlaceholder'
import { useBack } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { WebView } from '@/platform/webView'
import { PageHeader } from './PageHeader'
import type { usePage } from './usePage'

type Props = {
  page: ReturnType<typeof usePage>
  failure: string
  /**
   * For a page that fills the screen and draws its own back button: the height that the status bar covers of it. The
   * app's arrow lies below that until the page is ready, and for good on a foreign page. Left out under a header.
   */
  topInset?: number
  /** Rendered above the web view, beneath the loading cover. */
  above?: ReactNode
  /** Covers the page while it loads. A spinner by default. */
  cover?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Renders a hosted page: its web view or the failure view, the loading cover and a way out. */
export function HostedPageView({ page, failure, topInset, above, cover, style }: Props) {
  const back = useBack()
  // Destructured, or React Compiler treats all of `page` as a ref and skips this component.
  const { view, viewProps, attempt, hasFailed, canRetry, isCovered, isReady, isForeign, retry } = page
  if (hasFailed) {
    return (
      <View style={s.fill}>
        {above}
        <View style={s.failure}>
          <StatusPlaceholder type="networkD" text={canRetry ? failure : '这个页面打不开'} />
          {canRetry && <PillButton text="刷新" fontSize={32} onPress={retry} style={s.button} />}
          <PillButton text="返回" kind="pale" fontSize={32} onPress={back} style={s.button} />
        </View>
      </View>
    )
  }
  const isFull = topInset !== undefined
  return (
    <View style={s.fill}>
      {above}
      {isFull && isForeign && (
        <View style={[s.header, { paddingTop: topInset }]}>
          <PageHeader onBack={back} />
        </View>
      )}
      <View style={s.fill}>
        {viewProps.source.uri !== '' && <WebView key={attempt} ref={view} {...viewProps} style={[s.fill, style]} />}
        {isCovered && (
          <View role="progressbar" aria-label="加载中" style={[StyleSheet.absoluteFill, s.cover]}>
            {cover || <ActivityIndicator size="large" color={colors.primary} />}
          </View>
        )}
        {isFull && !isForeign && !isReady && (
          <BackArrow size={48} color="#000" onPress={back} style={[s.arrow, { top: topInset + scaleSize(16) }]} />
        )}
      </View>
    </View>
  )
}

const s = sheet({
  fill: { flex: 1 },
  header: { backgroundColor: colors.white },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 32 },
  button: { width: 424, height: 112 },
  cover: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEEEEE' },
  arrow: {
    position: 'absolute',
    left: 24,
    alignItems: 'center',
    justifyContent: 'center',
    width: 80,
    height: 80,
    borderRadius: 40,
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
})
