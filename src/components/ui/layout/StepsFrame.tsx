import { Image } from 'expo-image'
import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import discover from '@/pages/assets/discover.svg'
import { gradient } from '@/platform/gradient'
import { Screen } from './Screen'

type Props = { themeType?: keyof typeof themeList; onBack?: () => void; children: ReactNode }

/** The frame of a full-screen dialog with several steps, with a back button at its top. Its content reaches the bottom edge. */
export function StepsFrame({ themeType = 'lightTheme', onBack, children }: Props) {
  const { bg1, color1 } = themeList[themeType].valueGradePicker
  const isLight = themeType === 'lightTheme'
  return (
    <View style={WHOLE_SCREEN}>
      <Screen
        barStyle="dark-content"
        backdrop={
          isLight ? (
            <View style={[StyleSheet.absoluteFill, gradient('#E4F3FF, #F7F7F7')]} />
          ) : (
            <Image source={discover} contentFit="cover" style={StyleSheet.absoluteFill} />
          )
        }
        edges={['top']}
        style={s.page}
      >
        <View style={s.header}>
          {onBack && (
            <Pressable
              role="button"
              aria-label="返回"
              onPress={() => onBack()}
              style={[s.back, { backgroundColor: bg1 }]}
            >
              <LineIcon of={ChevronLeft} size={56} color={color1} />
            </Pressable>
          )}
        </View>
        {children}
      </Screen>
    </View>
  )
}

const s = sheet({
  page: { paddingHorizontal: SIDE_SPACE },
  header: { height: 88, justifyContent: 'center' },
  back: { width: 80, height: 80, alignItems: 'center', justifyContent: 'center', borderRadius: 30, marginLeft: -16 },
})
