/*
 * Lays a pressable cover over its children while `isLocked` is true. The children stay mounted and
 * laid out beneath it, so they give the cover its size and unlocking just removes the layer. While
 * locked they are also hidden from screen readers, which find the cover's label instead.
 */
import chart from '@lobehub/fluent-emoji-3d/assets/1f4c8.webp'
import lock from '@lobehub/fluent-emoji-3d/assets/1f512.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/**
 * What the cover advertises, each with a small lock on its picture.
 */
const FEATURES = [
  { name: '校内提分系统', picture: chart },
  { name: '海量星光值', picture: star },
]

/**
 * `style` goes to the inner view around the children, not to the outer one, so the cover spans the
 * children with any padding that `style` adds.
 */
type Props = { isLocked: boolean; onPress: () => void; style: StyleProp<ViewStyle>; children: ReactNode }

/** Covers its children until the unit's capability test is done. */
export const TestLock = ({ isLocked, onPress, style, children }: Props) => (
  <View>
    <View aria-hidden={isLocked} style={style}>
      {children}
    </View>
    {isLocked && (
      <Pressable
        role="button"
        aria-label="完成能力检测后解锁"
        onPress={onPress}
        style={[StyleSheet.absoluteFill, s.layer]}
      >
        <Image source={lock} style={s.lock} />
        <View style={s.features}>
          {FEATURES.map(({ name, picture }) => (
            <View key={name} style={s.feature}>
              <View style={s.disc}>
                <Image source={picture} style={s.picture} />
                <Image source={lock} style={s.smallLock} />
              </View>
              <Text style={s.name}>{name}</Text>
            </View>
          ))}
        </View>
      </Pressable>
    )}
  </View>
)

/**
 * The alpha `E6` makes the cover about 90% opaque, so the cards shimmer through. Its radius of 32
 * equals that of the page's cards. `disc` does not clip, which lets the small lock stick out over
 * its edge.
 */
const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 28, borderRadius: 32, backgroundColor: '#545B7DE6' },
  lock: { width: 130, height: 130 },
  features: { flexDirection: 'row', gap: 48 },
  feature: { alignItems: 'center', gap: 12, width: 200 },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 128,
    height: 128,
    borderRadius: 64,
    backgroundColor: '#8188AB',
  },
  picture: { width: 80, height: 80 },
  smallLock: { position: 'absolute', right: -6, bottom: -2, width: 46, height: 46 },
  name: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
