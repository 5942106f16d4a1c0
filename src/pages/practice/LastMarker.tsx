import { Text, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** A small triangle that points down. */
export const Pointer = ({ color }: { color: string }) => (
  <Svg width={scaleSize(30)} height={scaleSize(30)} viewBox="0 0 30 30">
    <Path d="M6 9h18l-9 11z" fill={color} stroke={color} strokeWidth={5} strokeLinejoin="round" />
  </Svg>
)

const RED = '#F05C5C'

/** Marks the item that the child practised last. */
export const LastMarker = ({ text }: { text: string }) => (
  <View style={s.marker}>
    <Text style={s.text}>{text}</Text>
    <View style={s.pointer}>
      <Pointer color={RED} />
    </View>
  </View>
)

const s = sheet({
  marker: { alignItems: 'center' },
  text: {
    padding: 10,
    borderRadius: 40,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 28,
    color: colors.white,
    backgroundColor: RED,
  },
  pointer: { marginTop: -12 },
})
