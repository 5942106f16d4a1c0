import { Image } from 'expo-image'
import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { sheet } from '@/core/style/sheet'

type Props = { source?: string; style: StyleProp<ViewStyle> }

/**
 * A picture that the server sends, stretched. Grey until it is there, and where there is none: the box is, as Android
 * gives a picture no colour of its own.
 */
export function ServerPicture({ source, style }: Props) {
  const [isThere, setIsThere] = useState(false)
  return (
    <View style={[style, !isThere && s.missing]}>
      <Image
        source={source || undefined}
        contentFit="fill"
        onLoad={() => setIsThere(true)}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}

const s = sheet({ missing: { borderRadius: 32, backgroundColor: '#EEEEEE' } })
