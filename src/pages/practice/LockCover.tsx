import lock from '@lobehub/fluent-emoji-3d/assets/1f512.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet } from 'react-native'
import { sheet } from '@/core/style/sheet'

/** Lies over a card that only members may open, and takes its touches. */
export const LockCover = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <Pressable
    role="button"
    aria-label={`${name}，未解锁`}
    onPress={() => onPress()}
    style={[StyleSheet.absoluteFill, s.cover]}
  >
    <Image source={lock} style={s.lock} />
  </Pressable>
)

const s = sheet({
  cover: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(20, 24, 60, 0.45)' },
  lock: { width: 88, height: 88 },
})
