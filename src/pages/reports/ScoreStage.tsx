import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { sheet } from '@/core/style/sheet'
import starAniBg from '../assets/starAniBg.svg'

/** The lit space under the header in which a score's animation plays. */
export const ScoreStage = ({ children }: { children: ReactNode }) => (
  <View style={s.stage}>
    <Image source={starAniBg} style={s.light} />
    {children}
  </View>
)

const s = sheet({
  stage: { alignItems: 'center', height: 400, overflow: 'hidden' },
  light: { position: 'absolute', width: 750, height: 400 },
})
