import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = { line: string; buttonText: string; onPress: () => void; isLarge?: boolean; children?: ReactNode }

/** Covers a video that is for members only. */
export const MemberOffer = ({ line, buttonText, onPress, isLarge, children }: Props) => (
  <View style={[StyleSheet.absoluteFill, s.layer]}>
    <Text style={[s.title, isLarge && s.largeTitle]}>本视频为TavrinVIP专享内容</Text>
    <Text style={[s.line, isLarge && s.largeLine]}>{line}</Text>
    <Pressable
      role="button"
      onPress={() => onPress()}
      style={({ pressed }) => [s.button, isLarge && s.largeButton, GOLD, pressed && s.pressed]}
    >
      <Image source={crown} style={s.crown} />
      <Text style={[s.buttonText, isLarge && s.largeButtonText]}>{buttonText}</Text>
    </Pressable>
    {children}
  </View>
)

const GOLD = gradient('90deg, #FFEDB8, #FFC65C')

const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 20, backgroundColor: '#000000E6' },
  title: { fontSize: 32, fontWeight: 'bold', color: colors.honeyPale },
  largeTitle: { fontSize: hd(44, 60) },
  line: { fontSize: 24, color: colors.white },
  largeLine: { fontSize: hd(30, 42) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 76,
    marginTop: 12,
    paddingHorizontal: 48,
    borderRadius: 50,
  },
  largeButton: { height: hd(96, 128), marginTop: 28, paddingHorizontal: hd(72, 96), borderRadius: 64 },
  largeButtonText: { fontSize: hd(32, 44) },
  pressed: { opacity: 0.7 },
  crown: { width: 52, height: 52 },
  buttonText: { fontSize: 32, fontWeight: 'bold', color: '#6F4015' },
})
