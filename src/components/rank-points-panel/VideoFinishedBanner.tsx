import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** The heading above the rank panel when a lesson's video has earned the points. */
export const VideoFinishedBanner = () => (
  <View style={s.banner}>
    <Image source={sparkles} style={s.sparkles} />
    <Text style={s.text}>视频学习完成</Text>
    <Image source={sparkles} style={s.sparkles} />
  </View>
)

const s = sheet({
  banner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  sparkles: { width: 44, height: 44 },
  text: { fontSize: 40, fontWeight: 'bold', color: colors.honeyPale },
})
