import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'

type Props = Omit<PressableProps, 'style'> & { style?: StyleProp<ViewStyle> }

/** A button that fades while it is pressed. */
export const Touchable = ({ style, ...props }: Props) => (
  <Pressable role="button" style={({ pressed }) => [style, pressed && { opacity: 0.7 }]} {...props} />
)
