import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import teacher from '@/components/improve-info/assets/teacher.webp'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** The teacher's speech bubble, on the left. */
export const Asked = ({ children }: { children: string }) => (
  <View style={s.row}>
    <Image source={teacher} style={s.avatar} />
    <View style={[s.bubble, s.asked]}>
      <Text style={s.text}>{children}</Text>
    </View>
  </View>
)

/** The user's speech bubble, on the right. */
export const Answered = ({ face, children }: { face: number; children: string }) => (
  <View style={[s.row, s.right]}>
    <View style={[s.bubble, s.answered]}>
      <Text style={[s.text, s.white]}>{children}</Text>
    </View>
    <Image source={face} style={s.avatar} />
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', gap: 20 },
  right: { justifyContent: 'flex-end' },
  avatar: { width: hd(96, 128), height: hd(96, 128) },
  bubble: {
    flexShrink: 1,
    justifyContent: 'center',
    marginTop: 12,
    paddingVertical: 20,
    paddingHorizontal: 28,
    borderRadius: 32,
  },
  asked: { borderTopLeftRadius: 6, backgroundColor: colors.white },
  answered: { borderTopRightRadius: 6, backgroundColor: colors.primary },
  text: { fontSize: hd(30, 40), lineHeight: hd(44, 58), color: colors.text },
  white: { color: colors.white },
})
