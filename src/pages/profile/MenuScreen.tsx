import type { ComponentProps, ReactNode } from 'react'
import { View } from 'react-native'
import { CloudySky } from '@/components/ui/layout/CloudySky'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = {
  title: string
  onBack: () => void
  mood: ComponentProps<typeof Mascot>['mood']
  overlay?: ReactNode
  children: ReactNode
}

/** A screen that holds a few menu rows on a card, with the mascot above. */
export const MenuScreen = ({ title, onBack, mood, overlay, children }: Props) => (
  <Screen
    header={{ title, isCenter: true, handleBack: onBack }}
    backdrop={<CloudySky />}
    overlay={overlay}
    edges={['top']}
    style={s.body}
  >
    <Mascot mood={mood} size={hd(280, 520)} style={s.mascot} />
    <View style={s.card}>{children}</View>
    <MeadowFooter />
  </Screen>
)

const s = sheet({
  body: { paddingHorizontal: SIDE_SPACE },
  mascot: { alignSelf: 'center', marginVertical: hd(48, 120) },
  card: {
    paddingVertical: 12,
    borderRadius: 40,
    backgroundColor: colors.card,
    boxShadow: '0 4px 16px rgba(0, 120, 200, 0.16)',
  },
})
