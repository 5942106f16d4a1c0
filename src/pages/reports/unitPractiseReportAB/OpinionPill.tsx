/*
 * Draws a rounded button that shows the child's current opinion, or invites one when there is
 * none. It holds no state: the caller passes the opinion, the busy flag and the handler.
 */
import like from '@lobehub/fluent-emoji-3d/assets/1f44d.webp'
import dontLike from '@lobehub/fluent-emoji-3d/assets/1f44e.webp'
import { Image } from 'expo-image'
import { ActivityIndicator, Pressable, type StyleProp, Text, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { FeedbackState } from './rules'

/**
 * Indexed by `FeedbackState`, so the order has to stay: 0 not rated, 1 liked, 2 disliked.
 */
const LOOKS = [
  { text: '给个评价吧', picture: undefined },
  { text: '题不错', picture: like },
  { text: '不喜欢', picture: dontLike },
] as const

type Props = { state: FeedbackState; isBusy?: boolean; onPress: () => void; style?: StyleProp<ViewStyle> }

/**
 * While busy the pill takes no presses and a spinner replaces the picture, but the text stays. The
 * caller's style comes after the base style and so wins over it.
 */
export function OpinionPill({ state, isBusy, onPress, style }: Props) {
  const { text, picture } = LOOKS[state]
  return (
    <Pressable
      role="button"
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={({ pressed }) => [s.pill, style, pressed && s.pressed]}
    >
      {isBusy && <ActivityIndicator color={colors.primary} />}
      {picture && !isBusy && <Image source={picture} style={s.picture} />}
      <Text style={s.text}>{text}</Text>
    </Pressable>
  )
}

const s = sheet({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    width: 260,
    height: 96,
    borderRadius: 48,
    backgroundColor: '#EFF2F3',
  },
  pressed: { opacity: 0.7 },
  picture: { width: 52, height: 52 },
  text: { fontSize: 32, fontWeight: 'bold', color: colors.text },
})
