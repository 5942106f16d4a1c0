import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { sheet } from '@/core/style/sheet'

type Props = {
  show: boolean
  text?: string
  color?: string
  /** Of the bubble and its arrow. */
  backgroundColor?: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** Moves the arrow: `{ left: 'auto', right: 68 }`. */
  arrowStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A speech bubble that points down at a button or a cover. */
export function BubbleTip({
  show,
  text,
  color = '#000000',
  backgroundColor = '#FFFFFF',
  style,
  textStyle,
  arrowStyle,
  children,
}: Props) {
  if (!show) return null
  return (
    <View style={[s.bubble, { backgroundColor }, style]}>
      <View style={s.content}>
        {text ? <Text style={[s.text, { color }, textStyle]}>{text}</Text> : null}
        {children}
      </View>
      <View style={[s.arrow, arrowStyle]}>
        <Svg width="100%" height="100%" viewBox="0 0 16 16">
          <Path d="M0 0h16v4L9.3 13a1.6 1.6 0 0 1-2.6 0L0 4z" fill={backgroundColor} />
        </Svg>
      </View>
    </View>
  )
}

const s = sheet({
  bubble: { borderRadius: 20 },
  content: { paddingVertical: 8, paddingHorizontal: 16 },
  text: { fontSize: 24, fontWeight: '700' },
  arrow: { position: 'absolute', bottom: -12, left: '50%', width: 16, height: 16, marginLeft: -6 },
})
