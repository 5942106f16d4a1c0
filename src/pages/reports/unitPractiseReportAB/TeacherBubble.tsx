/*
 * Shows a picture of a teacher beside a speech bubble with the given text.
 */
import { Image, type ImageProps } from 'expo-image'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/**
 * Both styles are applied after the built-in ones, so a caller can override the row and the
 * picture separately.
 */
type Props = { style?: StyleProp<ViewStyle>; imageSrc: string; imagetyle?: ImageProps['style']; text: string }

export const TeacherBubble = ({ style, imageSrc, imagetyle, text }: Props) => (
  <View style={[s.row, style]}>
    <Image source={imageSrc} style={[s.teacher, imagetyle]} />
    <View style={s.bubble}>
      <View style={s.tail} />
      <Text style={s.text}>{text}</Text>
    </View>
  </View>
)

/**
 * The tail is a square turned by 45 degrees that sticks out 12 to the left. It must keep the
 * bubble's colour to look like part of it, and it comes before the text so that it lies
 * underneath. The row and the bubble have minimum heights only, so a long text can make them grow.
 */
const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    minHeight: 184,
    marginHorizontal: SIDE_SPACE,
    paddingVertical: 20,
    paddingHorizontal: 32,
    borderRadius: 48,
    backgroundColor: colors.card,
  },
  teacher: { width: hd(136, 163.2), height: hd(120, 144) },
  bubble: {
    flex: 1,
    justifyContent: 'center',
    minHeight: 138,
    paddingVertical: 12,
    paddingHorizontal: 28,
    borderRadius: 32,
    backgroundColor: colors.primaryPale,
  },
  tail: {
    position: 'absolute',
    left: -12,
    width: 28,
    height: 28,
    backgroundColor: colors.primaryPale,
    transform: [{ rotate: '45deg' }],
  },
  text: { fontSize: 28, lineHeight: 36, fontWeight: 'bold', color: colors.text },
})
