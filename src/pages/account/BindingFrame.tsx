import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { Screen } from '@/components/ui/layout/Screen'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'

type Props = { title: string; onBack?: () => void; dialog?: ReactNode; children: ReactNode }

/** The frame of the screens that show and change an account's logins. */
export function BindingFrame({ title, onBack, dialog, children }: Props) {
  const { valueBindBg1, valueBindBg2 } = themeList[useAppSelector(selectThemeType)]
  return (
    <Screen
      header={{ title, isCenter: true, handleBack: onBack }}
      backdrop={<Backdrop background={valueBindBg1} />}
      overlay={dialog}
      edges={['top']}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ backgroundColor: valueBindBg2 }}
        contentContainerStyle={s.content}
      >
        {children}
      </ScrollView>
    </Screen>
  )
}

/** A white card, with a shadow on phones. */
export const card = sheet({
  card: { borderRadius: 24, backgroundColor: colors.white, ...hd({ boxShadow: '0 4px 16px #1E2A3A0F' }, {}) },
}).card

const s = sheet({ content: { flexGrow: 1, paddingTop: 32, paddingHorizontal: SIDE_SPACE } })
