import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

export const OfferBox = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={[s.box, gradient('#D9E9FF, #F7FAFF')]}>
    <View style={[s.strip, gradient('90deg, #2F49D8, #7A5CF0')]}>
      <Image source={sparkles} style={s.ornament} />
      <Text role="heading" style={s.title}>
        {title}
      </Text>
      <Image source={sparkles} style={s.ornament} />
    </View>
    {children}
  </View>
)

const s = sheet({
  box: { borderRadius: 32 },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    height: hd(80, 100),
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
  },
  ornament: { width: 40, height: 40 },
  title: { fontSize: hd(34, 42), fontWeight: 'bold', color: colors.white },
})
