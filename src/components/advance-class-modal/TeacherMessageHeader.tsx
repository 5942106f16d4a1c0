import type { ReactNode } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

const DOTS = ['#FF5F5C', '#FFBC44', '#00C94B']

/** The frame of a teacher's message. The caller sets its size; children go into the white body. */
export const TeacherMessageHeader = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[s.frame, style]}>
    <View style={s.strip}>
      {DOTS.map((backgroundColor) => (
        <View key={backgroundColor} style={[s.dot, { backgroundColor }]} />
      ))}
      <Text style={s.from}>
        消息来自 <Text style={s.name}>Vash老师%^_^%</Text>
      </Text>
    </View>
    <View style={s.body}>{children}</View>
  </View>
)

const s = sheet({
  frame: { borderRadius: 16, overflow: 'hidden' },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 50,
    paddingLeft: 32,
    paddingRight: 24,
    backgroundColor: colors.primary,
  },
  dot: { width: 24, height: 24, borderRadius: 12, borderWidth: 1.2, borderColor: colors.white },
  from: { marginLeft: 'auto', fontSize: 16, color: colors.white },
  name: { color: '#FDFF98' },
  body: { flex: 1, backgroundColor: colors.white },
})
