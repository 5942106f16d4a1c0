import { Pressable, Text } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = { text: string; name: string; color: 'blue' | 'yellow'; disabled?: boolean; onPress: () => void }

/** The button at the right of a list's card. `name` tells the cards apart for a screen reader. */
export const ChallengeButton = ({ text, name, color, disabled, onPress }: Props) => (
  <Pressable
    role="button"
    aria-label={`${name}，${text}`}
    disabled={disabled}
    onPress={() => onPress()}
    style={({ pressed }) => [s.button, grounds[color], s[color], pressed && s.pressed]}
  >
    <Text style={[s.text, color === 'yellow' && s.dark]}>{text}</Text>
  </Pressable>
)

const grounds = { blue: gradient('#38BDFF, #008FF0'), yellow: gradient('#FFE169, #FFC400') }

const s = sheet({
  button: { alignItems: 'center', justifyContent: 'center', width: 184, height: 80, borderRadius: 40 },
  blue: { backgroundColor: colors.primary, boxShadow: '0 3px 0 #0072C2' },
  yellow: { backgroundColor: colors.reward, boxShadow: '0 3px 0 #E09E00' },
  pressed: { opacity: 0.7 },
  text: { fontSize: 30, fontWeight: 'bold', color: colors.white },
  dark: { color: colors.brown },
})
