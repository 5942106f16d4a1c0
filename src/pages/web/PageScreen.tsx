import type { ReactNode } from 'react'
import { KeyboardAvoidingView, type StyleProp, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HostedPageView } from '@/bridge/HostedPageView'
import type { usePage } from '@/bridge/usePage'
import { useScreenSize } from '@/components/hooks/systemBars'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { back } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import { os } from '@/platform/os'

type Props = {
  page: ReturnType<typeof usePage>
  /** Behind the status bar. */
  colour: string
  isDark?: boolean
  /** Behind everything, and what the page and its header lie in. */
  background: string
  areaStyle?: StyleProp<ViewStyle>
  pageStyle?: StyleProp<ViewStyle>
  header?: ReactNode
  /** Lies over the whole screen until the page is ready. */
  cover?: ReactNode
  children?: ReactNode
}

/** A screen that is all page, and stays above the keyboard. */
export function PageScreen({ page, colour, isDark, background, areaStyle, pageStyle, header, cover, children }: Props) {
  const { top } = useSafeAreaInsets()
  return (
    <StatusBarLayout translucent statusColor={colour} barStyle={isDark ? 'light-content' : 'dark-content'}>
      <View style={[useScreenSize(), { backgroundColor: background }]}>
        <KeyboardAvoidingView
          enabled={os === 'android'}
          behavior="height"
          style={[s.fill, { paddingTop: top }, areaStyle]}
        >
          {header}
          <HostedPageView
            page={page}
            failure="网络开小差了"
            onLeave={header ? undefined : back}
            cover={null}
            style={pageStyle}
          />
        </KeyboardAvoidingView>
        {page.isCovered && cover}
        {children}
      </View>
    </StatusBarLayout>
  )
}

const s = sheet({ fill: { flex: 1 } })
