import type { ReactNode } from 'react'
import { KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native'
import { HostedPageView } from '@/bridge/HostedPageView'
import type { usePage } from '@/bridge/usePage'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Screen } from '@/components/ui/layout/Screen'
import { sheet } from '@/core/style/sheet'
import { os } from '@/platform/os'

type Props = {
  page: ReturnType<typeof usePage>
  isDark?: boolean
  /** Also behind the system bars. */
  background: string
  areaStyle?: StyleProp<ViewStyle>
  pageStyle?: StyleProp<ViewStyle>
  header?: ReactNode
  /** Instead of the spinner. */
  cover?: ReactNode
  children?: ReactNode
}

/** A screen filled by a hosted page, which avoids the keyboard. */
export function PageScreen({ page, isDark, background, areaStyle, pageStyle, header, cover, children }: Props) {
  const { top } = useScreenInsets()
  return (
    <Screen
      tone={isDark ? 'dark' : 'light'}
      backgroundColor={background}
      edges={os === 'android' ? ['top', 'bottom'] : ['top']}
      overlay={children}
    >
      <KeyboardAvoidingView
        enabled={os === 'android'}
        behavior="height"
        keyboardVerticalOffset={top}
        style={[s.fill, areaStyle]}
      >
        {header}
        <HostedPageView
          page={page}
          failure="网络开小差了"
          topInset={header ? undefined : 0}
          cover={cover}
          style={pageStyle}
        />
      </KeyboardAvoidingView>
    </Screen>
  )
}

const s = sheet({ fill: { flex: 1 } })
