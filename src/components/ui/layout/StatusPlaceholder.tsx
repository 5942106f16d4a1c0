import { Image } from 'expo-image'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { Mascot } from '@/components/ui/Mascot'
import { settings } from '@/core/settings'
import { sheet } from '@/core/style/sheet'

const pictures = { networkD: '/app/networkFailD.png' }

/** Stands in for content that can't be shown. Without a network its picture can't load either: then Pindo steps in. */
export function StatusPlaceholder({ type, text }: { type: keyof typeof pictures; text: string }) {
  const [hasPicture, setHasPicture] = useState(true)
  return (
    <View style={s.block}>
      {hasPicture ? (
        <Image
          source={settings.resourceOrigin + pictures[type]}
          onError={() => setHasPicture(false)}
          style={s.picture}
        />
      ) : (
        <Mascot mood="comforting" size={300} />
      )}
      <Text style={s.caption}>{text}</Text>
    </View>
  )
}

const s = sheet({
  block: { alignItems: 'center', justifyContent: 'center', margin: 100 },
  picture: { width: 420, height: 300 },
  caption: { fontSize: 28, color: '#B3B3B3' },
})
