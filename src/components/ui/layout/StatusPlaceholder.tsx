import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { settings } from '@/core/settings'
import { sheet } from '@/core/style/sheet'

const pictures = { networkD: '/app/networkFailD.png' }

/** Stands in for content that can't be shown. */
export const StatusPlaceholder = ({ type, text }: { type: keyof typeof pictures; text: string }) => (
  <View style={s.block}>
    <Image source={settings.resourceOrigin + pictures[type]} style={s.picture} />
    <Text style={s.caption}>{text}</Text>
  </View>
)

const s = sheet({
  block: { alignItems: 'center', justifyContent: 'center', margin: 100 },
  picture: { width: 420, height: 300 },
  caption: { fontSize: 28, color: '#B3B3B3' },
})
