import { type StyleProp, View, type ViewStyle } from 'react-native'

type Props = { label: string; percent: number; color: string; style: StyleProp<ViewStyle> }

export const ProgressBar = ({ label, percent, color, style }: Props) => (
  <View role="progressbar" aria-label={label} aria-valuenow={percent} style={[{ overflow: 'hidden' }, style]}>
    <View style={{ width: `${percent}%`, height: '100%', borderRadius: 99, backgroundColor: color }} />
  </View>
)
