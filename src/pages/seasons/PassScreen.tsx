import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screen } from '@/components/ui/layout/Screen'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import sky from './sky.svg'

type Props = {
  title: string
  /** The background's gradient stops. */
  ground: string
  children: ReactNode
}

/** The frame of both passes: a large title on a starry sky. The content runs to the bottom edge. */
export const PassScreen = ({ title, ground, children }: Props) => (
  <Screen
    tone="dark"
    edges={['top']}
    header={{ title, isCenter: true, textStyle: s.title, leftBtnBg: s.back }}
    backdrop={
      <View style={[StyleSheet.absoluteFill, gradient(ground)]}>
        <Image source={sky} style={s.sky} />
      </View>
    }
  >
    {children}
  </Screen>
)

const s = sheet({
  title: {
    paddingHorizontal: 8,
    fontSize: hd(60, 76),
    lineHeight: 104,
    textShadowColor: 'rgba(20, 20, 110, 0.6)',
    textShadowOffset: { width: 0, height: 5 },
    textShadowRadius: 2,
  },
  back: { backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  sky: { width: '100%', aspectRatio: 750 / 520 },
})
