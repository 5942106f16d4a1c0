import { useNavigationState, useRoute } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { RenderGuard } from '@/components/ui/RenderGuard'
import { back } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** Wraps each screen and tab. It offers a way out if they fail to load or to render. */
export const ScreenGuard = ({ children }: { children: ReactNode }) => (
  <RenderGuard fallback={(retry) => <ScreenFailure onRetry={retry} />}>{children}</RenderGuard>
)

function ScreenFailure({ onRetry }: { onRetry: () => void }) {
  const { key } = useRoute()
  const isLowest = useNavigationState(({ routes }) => routes[0]?.key === key)
  return (
    <Screen style={s.page}>
      <Mascot mood="comforting" />
      <Text style={s.text}>出了一点问题</Text>
      <PillButton
        text={isLowest ? '重试' : '返回'}
        fontSize={32}
        onPress={isLowest ? onRetry : back}
        style={s.button}
      />
    </Screen>
  )
}

const s = sheet({
  page: { alignItems: 'center', justifyContent: 'center', gap: 24 },
  text: { fontSize: 30, color: colors.textSecondary },
  button: { width: 320, height: 88, marginTop: 16 },
})
