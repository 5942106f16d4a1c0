/*
 * Shows a fixed caption, a star and the amount in one centred line. The amount is printed as
 * given, so a string and a number look alike. `isOnDark` changes both text colours at once and
 * nothing else.
 */
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** The stars that the capability test earns. */
export const TestReward = ({ stars, isOnDark }: { stars: string | number; isOnDark?: boolean }) => (
  <View style={s.line}>
    <Text style={[s.text, isOnDark && s.textOnDark]}>完成后获得:</Text>
    <Image source={star} style={s.star} />
    <Text style={[s.stars, isOnDark && s.starsOnDark]}>{stars}</Text>
  </View>
)

/**
 * The two dark variants hold only a colour and are listed after the base styles, so size and
 * weight carry over from those.
 */
const s = sheet({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  text: { fontSize: 24, color: colors.textSecondary },
  textOnDark: { color: colors.white },
  star: { width: 34, height: 34 },
  stars: { fontSize: 30, fontWeight: 'bold', color: '#fa9a06' },
  starsOnDark: { color: '#FFE977' },
})
