import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = {
  /** The server's picture of the text. */
  textImg?: string
  /** Shown when there is no picture. */
  text: string
  style: StyleProp<ViewStyle>
}

/** What the teacher says in a guide step. */
export const GuideText = ({ textImg, text, style }: Props) => (
  <View style={[s.box, style]}>
    {textImg ? (
      <ServerImage source={textImg} contentFit="contain" style={StyleSheet.absoluteFill} />
    ) : (
      <Text style={s.text}>{text}</Text>
    )}
  </View>
)

const s = sheet({
  box: { justifyContent: 'center' },
  text: { fontSize: 30, lineHeight: 46, fontWeight: 'bold', color: colors.text },
})
