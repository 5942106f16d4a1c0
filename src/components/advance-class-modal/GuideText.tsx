import { useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = {
  /** The server's picture of the text. */
  textImg?: string
  /** Shown until the picture has loaded. */
  text: string
  style: StyleProp<ViewStyle>
}

/** What the teacher says in a guide step. */
export function GuideText({ textImg, text, style }: Props) {
  const [hasLoaded, setHasLoaded] = useState(false)
  return (
    <View style={[s.box, style]}>
      {!hasLoaded && <Text style={s.text}>{text}</Text>}
      {!!textImg && (
        <ServerImage
          source={textImg}
          contentFit="contain"
          onLoad={() => setHasLoaded(true)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

const s = sheet({
  box: { justifyContent: 'center' },
  text: { fontSize: 30, lineHeight: 46, fontWeight: 'bold', color: colors.text },
})
