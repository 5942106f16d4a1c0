import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { PARENT, roleName, STUDENT } from '@/core/learning/studyLevel'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import manTips from '@/pages/assets/man-tips.svg'
import parentAvator from '@/pages/assets/parent-avator.svg'
import roleActive from '@/pages/assets/role-active.svg'
import studentAvator from '@/pages/assets/student-avator.svg'

const cards = [
  { role: PARENT, picture: parentAvator, tip: manTips },
  { role: STUDENT, picture: studentAvator },
]

type Props = { chosen?: number; onChoose: (role: number) => void; color: string; backgroundColor: string }

export const RoleCards = ({ chosen, onChoose, color, backgroundColor }: Props) => (
  <View role="radiogroup" style={s.cards}>
    {cards.map(({ role, picture, tip }) => (
      <Pressable
        key={role}
        role="radio"
        aria-label={roleName(role)}
        aria-checked={role === chosen}
        onPress={() => onChoose(role)}
        style={({ pressed }) => [s.card, { backgroundColor }, pressed && s.pressed]}
      >
        {role === chosen && <Image source={roleActive} style={StyleSheet.absoluteFill} />}
        <Image source={picture} style={s.picture} />
        <Text style={[s.text, { color }]}>{roleName(role)}</Text>
        {tip && <Image source={tip} style={s.tip} />}
      </Pressable>
    ))}
  </View>
)

const s = sheet({
  cards: { flexDirection: 'row', justifyContent: 'center', gap: hd(40, 80), marginTop: 32 },
  // The shape of the highlight's picture.
  card: {
    width: hd(320, 500),
    aspectRatio: 300 / 340,
    alignItems: 'center',
    justifyContent: 'center',
    gap: hd(20, 36),
    borderRadius: hd(42, 66),
  },
  pressed: { opacity: 0.8 },
  picture: { width: hd(190, 300), height: hd(190, 300) },
  text: { fontSize: hd(36, 52), fontWeight: 'bold' },
  tip: { position: 'absolute', top: -28, right: -16, width: hd(96, 144), height: hd(84, 126) },
})
