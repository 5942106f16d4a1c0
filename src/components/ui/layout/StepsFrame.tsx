import { Image } from 'expo-image'
import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useScreenSize } from '@/components/hooks/systemBars'
import { STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import discover from '@/pages/assets/discover.svg'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { StatusBarLayout } from './StatusBarLayout'

type Props = { themeType?: keyof typeof themeList; onBack?: () => void; children: ReactNode }

/** The ground of a dialog that fills the screen and goes by steps, with the way back at its top. */
export function StepsFrame({ themeType = 'lightTheme', onBack, children }: Props) {
  const { bg1, color1 } = themeList[themeType].valueGradePicker
  const isLight = themeType === 'lightTheme'
  return (
    <StatusBarLayout translucent barStyle="dark-content" statusColor={isLight ? '#E4F3FF' : undefined}>
      {!isLight && <Image source={discover} contentFit="cover" style={StyleSheet.absoluteFill} />}
      <SafeAreaView
        edges={os === 'ios' ? ['bottom'] : []}
        style={[useScreenSize(), s.page, isLight && gradient('#E4F3FF, #F7F7F7'), { paddingTop: STATUS_BAR_HEIGHT }]}
      >
        <View style={s.header}>
          {onBack && (
            <Pressable role="button" aria-label="返回" onPress={onBack} style={[s.back, { backgroundColor: bg1 }]}>
              <ChevronLeft size={scaleSize(56)} color={color1} />
            </Pressable>
          )}
        </View>
        {children}
      </SafeAreaView>
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { paddingHorizontal: SIDE_SPACE },
  header: { height: 88, justifyContent: 'center' },
  back: { width: 80, height: 80, alignItems: 'center', justifyContent: 'center', borderRadius: 30, marginLeft: -16 },
})
