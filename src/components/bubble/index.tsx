import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import arrow from './assets/arrow.svg'

type Props = {
  text: string
  /** In layout units. */
  width: number
  /** The arrow is centred, unless the target is above the right end. */
  pointsRight?: boolean
}

/** A tooltip shown below its target. */
export const Bubble = ({ text, width, pointsRight }: Props) => (
  <View style={[s.box, { width }]}>
    <Image source={arrow} style={[s.arrow, pointsRight && s.atRight]} />
    <Text numberOfLines={1} style={s.text}>
      {text}
    </Text>
  </View>
)

const s = sheet({
  box: { alignItems: 'center', padding: 16, borderRadius: 20, backgroundColor: '#6A73FB' },
  arrow: { position: 'absolute', top: -11, width: 20, height: 11 },
  atRight: { right: 64 },
  text: { fontSize: 24, fontWeight: '700', color: colors.white },
})
