import type { ImageContentFit } from 'expo-image'
import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = {
  source?: string
  /** What the picture says, shown in its place once it has failed to load. */
  label?: string
  contentFit?: ImageContentFit
  onLoad?: () => void
  style: StyleProp<ViewStyle>
  /** Rendered over the picture. */
  children?: ReactNode
}

/** A picture from the server, grey until it has loaded. The box carries the grey: Android gives an image no colour. */
export function ServerPicture({ source, label, contentFit = 'cover', onLoad, style, children }: Props) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const loaded = () => {
    setState('loaded')
    onLoad?.()
  }
  return (
    <View style={[s.box, !(state === 'loaded' && source) && s.missing, style]}>
      {state === 'failed' && !!label && (
        <View style={[StyleSheet.absoluteFill, s.centre]}>
          <Text style={s.label}>{label}</Text>
        </View>
      )}
      <ServerImage
        source={source}
        contentFit={contentFit}
        onLoad={loaded}
        onError={() => setState('failed')}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  )
}

const s = sheet({
  box: { overflow: 'hidden' },
  missing: { borderRadius: 32, backgroundColor: '#EEEEEE' },
  centre: { alignItems: 'center', justifyContent: 'center', padding: 16 },
  label: { fontSize: 32, fontWeight: 'bold', textAlign: 'center', color: colors.text },
})
