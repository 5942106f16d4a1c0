import { Image, type ImageContentFit } from 'expo-image'
import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { sheet } from '@/core/style/sheet'

type Props = {
  source?: string
  contentFit?: ImageContentFit
  onLoad?: () => void
  style: StyleProp<ViewStyle>
  /** Rendered over the picture. */
  children?: ReactNode
}

/** A picture from the server, grey until it has loaded. The box carries the grey: Android gives an image no colour. */
export function ServerPicture({ source, contentFit = 'cover', onLoad, style, children }: Props) {
  const [isLoaded, setIsLoaded] = useState(false)
  const loaded = () => {
    setIsLoaded(true)
    onLoad?.()
  }
  return (
    <View style={[s.box, !(isLoaded && source) && s.missing, style]}>
      <Image source={source || undefined} contentFit={contentFit} onLoad={loaded} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  )
}

const s = sheet({ box: { overflow: 'hidden' }, missing: { borderRadius: 32, backgroundColor: '#EEEEEE' } })
