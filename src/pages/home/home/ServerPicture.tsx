import { Image } from 'expo-image'
import { useState } from 'react'
import type { ImageStyle, StyleProp } from 'react-native'
import { sheet } from '@/core/sheet'

type Props = { source?: string; style: StyleProp<ImageStyle> }

/** A picture that the server sends, stretched. Grey until it is there, and where there is none. */
export function ServerPicture({ source, style }: Props) {
  const [isThere, setIsThere] = useState(false)
  return (
    <Image
      source={source || undefined}
      contentFit="fill"
      onLoad={() => setIsThere(true)}
      style={[style, !isThere && s.missing]}
    />
  )
}

const s = sheet({ missing: { borderRadius: 32, backgroundColor: '#EEEEEE' } })
