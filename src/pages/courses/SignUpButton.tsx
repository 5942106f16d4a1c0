/*
 * Offers a floating sign-up button and a hook that works out how high it should sit. The button
 * takes `bottom` as a prop and doesn't call the hook, so the caller decides its place. With a
 * picture, the image fills the button; otherwise a gift and text are drawn on a gradient.
 */
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'

/** The sign-up button's distance from the screen's bottom edge: just above an iPhone's home indicator, or a margin. */
export function useSignUpBottom() {
  const { bottom } = useScreenInsets()
  // An iOS bottom inset of 34 gives 34, while the same inset on another system gives 34 plus the
  // scaled margin. An iPhone without an inset gets the margin alone.
  return os === 'ios' && bottom > 0 ? bottom : bottom + scaleSize(50)
}

type Props = { picture?: string; bottom: number; onPress: () => void }

/** Positions itself in a full-screen layer. `picture` is the server's; without it the button draws its own. */
export const SignUpButton = ({ picture, bottom, onPress }: Props) => (
  <Pressable
    role="button"
    aria-label="立即报名"
    onPress={() => onPress()}
    style={({ pressed }) => [s.button, { bottom }, !picture && [s.drawn, ORANGE], pressed && s.pressed]}
  >
    {picture ? (
      <ServerImage source={picture} contentFit="contain" style={StyleSheet.absoluteFill} />
    ) : (
      <>
        <Image source={gift} style={s.gift} />
        <Text style={s.text}>立即报名</Text>
      </>
    )}
  </Pressable>
)

/**
 * Stands below the component that uses it, which works because it is read only at render time,
 * after the module has loaded.
 */
const ORANGE = gradient('#FF9A3C, #F2500C')

const s = sheet({
  button: { position: 'absolute', alignSelf: 'center', width: 526, height: 103 },
  drawn: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    borderWidth: 4,
    borderRadius: 52,
    borderColor: colors.honeyPale,
    boxShadow: '0 4px 10px rgba(242, 80, 12, 0.3)',
  },
  pressed: { opacity: 0.8 },
  gift: { width: 60, height: 60 },
  text: { fontSize: 38, fontWeight: 'bold', letterSpacing: 4, color: colors.white },
})
