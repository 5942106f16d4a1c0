import { use } from 'react'
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Sending } from '../dialogs/Sending'

type Props = {
  text: string
  onPress?: () => unknown
  /** 'outlined' and 'pale' are for secondary actions. */
  kind?: 'filled' | 'outlined' | 'pale'
  color?: string
  /** In design units. */
  fontSize?: number
  disabled?: boolean
  /** Its action is in progress; presses are ignored. */
  isBusy?: boolean
  style?: StyleProp<ViewStyle>
}

const boxOf = (color: string) => ({
  filled: { backgroundColor: color },
  outlined: { borderWidth: scaleSize(2), borderColor: color },
  pale: { backgroundColor: colors.primaryPale },
})

/** The standard button. The caller sets its position and width. */
export function PillButton({
  text,
  onPress,
  kind = 'filled',
  color = colors.primary,
  fontSize = 34,
  disabled,
  isBusy,
  style,
}: Props) {
  const isWaiting = use(Sending) || isBusy
  const textColor = kind === 'filled' ? colors.white : color
  return (
    <Pressable
      role="button"
      disabled={disabled || isWaiting}
      aria-busy={isBusy}
      // Without the event, which an action's `run` would take for its request's fields.
      onPress={() => onPress?.()}
      style={({ pressed }) => [s.button, boxOf(color)[kind], style, pressed && s.pressed]}
    >
      <Text style={[s.text, { fontSize: scaleSize(fontSize), color: textColor }, isWaiting && s.faint]}>{text}</Text>
      {isBusy && <ActivityIndicator color={textColor} style={StyleSheet.absoluteFill} />}
    </Pressable>
  )
}

const s = sheet({
  button: {
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
  },
  pressed: { opacity: 0.7 },
  text: { fontWeight: 'bold' },
  faint: { opacity: 0.3 },
})
