import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { PARENT, roleName, STUDENT } from '@/core/learning/studyLevel'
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
  cards: { flexDirection: 'row', justifyContent: 'center', gap: 40, marginTop: 32 },
  card: { width: 300, height: 340, alignItems: 'center', justifyContent: 'center', gap: 20, borderRadius: 40 },
  pressed: { opacity: 0.8 },
  picture: { width: 180, height: 180 },
  text: { fontSize: 34, fontWeight: 'bold' },
  tip: { position: 'absolute', top: -28, right: -16, width: 96, height: 84 },
})
