/*
 * Draws one pressable menu row, with an icon, a text, an optional dot and a trailing chevron.
 * While the row is busy it ignores presses, and a spinner takes the chevron's place.
 */
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = {
  /**
   * The number that a bundled image import gives, not an address.
   */
  icon: number
  text: string
  onPress: () => void
  /** Leaves out the divider. */
  isEnd?: boolean
  /**
   * Shows the small dot after the text.
   */
  isRed?: boolean
  isBusy?: boolean
}

/**
 * onPress is wrapped so that the caller's handler doesn't receive the press event as an argument.
 */
export const UserMenuRow = ({ icon, text, onPress, isEnd, isRed, isBusy }: Props) => (
  <Pressable
    role="button"
    aria-busy={isBusy}
    disabled={isBusy}
    onPress={() => onPress()}
    style={({ pressed }) => [s.row, pressed && s.pressed]}
  >
    <Image source={icon} style={s.icon} />
    <Text style={s.text}>{text}</Text>
    {isRed && <View style={s.dot} />}
    <View style={s.gap} />
    {isBusy ? (
      <ActivityIndicator color={colors.primary} />
    ) : (
      <LineIcon of={ChevronRight} size={36} color={colors.textHint} />
    )}
    {!isEnd && <View style={s.divider} />}
  </Pressable>
)

/**
 * The flexible gap pushes the chevron or spinner to the right edge. The divider is positioned
 * absolutely, so leaving it out doesn't move the row's content.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', height: 110, paddingHorizontal: 30 },
  pressed: { opacity: 0.7 },
  icon: { width: 52, height: 52 },
  text: { marginLeft: 16, fontSize: hd(28, 30), fontWeight: 'bold', color: colors.text },
  dot: { width: 12, height: 12, marginLeft: 18, borderRadius: 6, backgroundColor: colors.attention },
  gap: { flex: 1 },
  divider: { position: 'absolute', left: 32, right: 32, bottom: 0, height: 2, backgroundColor: colors.greyPale },
})
