import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { sheet } from '@/core/style/sheet'

type Props = {
  text?: string
  color?: string
  borderColor?: string
  backgroundColor?: string
  style?: StyleProp<ViewStyle>
  testStyle?: StyleProp<TextStyle>
}

export function TextTag({ text, color, borderColor = color, backgroundColor, style, testStyle }: Props) {
  if (!text) return null
  return (
    <View style={[s.tag, thin.border, { borderColor, backgroundColor }, style]}>
      <Text style={[s.label, { color }, testStyle]}>{text}</Text>
    </View>
  )
}

const s = sheet({
  tag: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 10,
  },
  label: { fontSize: 20 },
})
const thin = StyleSheet.create({ border: { borderWidth: 0.5 } })
