import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { selectThemeType, useAppSelector } from '@/core/store'
import { STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'

type Props = { title: string; onBack?: () => void; dialog?: ReactNode; children: ReactNode }

/** The ground on which an account's logins are shown and changed. */
export function BindingFrame({ title, onBack, dialog, children }: Props) {
  const { valueBindBg1, valueBindBg2 } = themeList[useAppSelector(selectThemeType)]
  return (
    <StatusBarLayout>
      <Backdrop background={valueBindBg1} />
      <View style={{ height: STATUS_BAR_HEIGHT }} />
      <HeaderBar isTheme isCenter text={title} handleBack={onBack} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ backgroundColor: valueBindBg2 }}
        contentContainerStyle={s.content}
      >
        {children}
      </ScrollView>
      {dialog}
    </StatusBarLayout>
  )
}

/** A white card; on a phone it floats a little. */
export const card = sheet({
  card: { borderRadius: 24, backgroundColor: '#FFFFFF', ...hd({ boxShadow: '0 4px 16px #1E2A3A0F' }, {}) },
}).card

const s = sheet({ content: { paddingTop: 32, paddingBottom: 64, paddingHorizontal: SIDE_SPACE } })
