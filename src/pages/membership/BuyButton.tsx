import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { goldGround, orangeGround, payColors } from './payColors'

type Props = {
  /** Gold stands for membership. */
  kind: 'gold' | 'orange'
  onPress: () => void
  /** A payment is under way; presses are ignored. */
  isBusy?: boolean
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  children: ReactNode
}

/** A pill on a gradient that leads to a payment. */
export const BuyButton = ({ kind, onPress, isBusy, style, textStyle, children }: Props) => (
  <Pressable
    role="button"
    disabled={isBusy}
    aria-busy={isBusy}
    onPress={() => onPress()}
    style={({ pressed }) => [s.button, kind === 'gold' ? goldGround : orangeGround, style, pressed && s.pressed]}
  >
    {isBusy && <ActivityIndicator color={kind === 'gold' ? payColors.brown : colors.white} />}
    <Text numberOfLines={1} style={[s.text, kind === 'gold' && s.onGold, textStyle]}>
      {children}
    </Text>
  </Pressable>
)

const s = sheet({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    height: 96,
    borderRadius: 60,
  },
  pressed: { opacity: 0.7 },
  text: { fontSize: 34, fontWeight: 'bold', color: colors.white },
  onGold: { color: payColors.brown },
})
