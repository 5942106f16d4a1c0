import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import arrow from './assets/arrow.svg'

/** A tip below what it tells about. `width` is in layout units. */
export const Bubble = ({ text, width }: { text: string; width: number }) => (
  <View style={[s.box, { width }]}>
    <Image source={arrow} style={s.arrow} />
    <Text numberOfLines={1} style={s.text}>
      {text}
    </Text>
  </View>
)

const s = sheet({
  box: { alignItems: 'center', padding: 16, borderRadius: 20, backgroundColor: '#6A73FB' },
  arrow: { position: 'absolute', top: -11, width: 20, height: 11 },
  text: { fontSize: 24, fontWeight: '700', color: colors.white },
})
