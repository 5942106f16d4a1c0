import thinking from '@lobehub/fluent-emoji-3d/assets/1f4ad.webp'
import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import cheering from '@lobehub/fluent-emoji-3d/assets/1f389.webp'
import comforting from '@lobehub/fluent-emoji-3d/assets/1f496.webp'
import glad from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { scaleSize } from '@/core/style/scaling'

const moods = { glad, thinking, comforting, cheering }

type Props = {
  mood?: keyof typeof moods
  /** In design units. */
  size?: number
  style?: StyleProp<ViewStyle>
}

/** Pindo the fox. */
export const Mascot = ({ mood = 'glad', size = 240, style }: Props) => (
  <View aria-hidden style={[{ width: scaleSize(size), height: scaleSize(size) }, style]}>
    <Image source={fox} style={s.fox} />
    <Image source={moods[mood]} style={s.mood} />
  </View>
)

const s = StyleSheet.create({
  fox: { position: 'absolute', left: '7%', bottom: 0, width: '86%', height: '86%' },
  mood: { position: 'absolute', top: 0, right: '-8%', width: '36%', height: '36%' },
})
