import { type StyleProp, View, type ViewStyle } from 'react-native'

type Props = {
  /** Makes the bar known to screen readers. Leave it out where a text beside the bar says the same. */
  label?: string
  percent: number
  color: string
  /** The track's size, corners and colour. */
  style: StyleProp<ViewStyle>
}

export const ProgressBar = ({ label, percent, color, style }: Props) => (
  <View
    {...(label && { role: 'progressbar', 'aria-label': label, 'aria-valuenow': percent })}
    style={[{ overflow: 'hidden' }, style]}
  >
    <View style={{ width: `${percent}%`, height: '100%', borderRadius: 99, backgroundColor: color }} />
  </View>
)
