import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { Backdrop } from '@/components/Backdrop'
import { HeaderBar } from '@/components/HeaderBar'
import { StatusBarLayout } from '@/components/StatusBarLayout'
import { STATUS_BAR_HEIGHT } from '@/core/deviceMetrics'
import { hd, SIDE_SPACE } from '@/core/scaling'
import { sheet } from '@/core/sheet'
import { selectThemeType, useAppSelector } from '@/core/store'
import { themeList } from '@/core/theme'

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
