/*
 * Lists a test's strong or weak points as coloured chips under a heading. `isStrong` picks the
 * heading's picture and is passed on to the chips, where it sets icon and colours. Repeated names
 * are merged before drawing, since the name is also the chip's key: ['a', 'b', 'a'] gives the
 * chips a and b, in order of first appearance.
 */
import arm from '@lobehub/fluent-emoji-3d/assets/1f4aa.webp'
import thumb from '@lobehub/fluent-emoji-3d/assets/1f44d.webp'
import { Image } from 'expo-image'
import CircleAlert from 'lucide-react-native/icons/circle-alert'
import CircleCheck from 'lucide-react-native/icons/circle-check'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/**
 * Without `onPress` the chips are there only to be read: they get no button role and are disabled.
 */
type Props = { title: string; hint?: string; isStrong: boolean; names: string[]; onPress?: (name: string) => void }

/** A heading over the strong or the weak points of a test; nothing where there are none. */
export function PointSection({ title, hint, isStrong, names, onPress }: Props) {
  // Returns before the heading is drawn, so callers can pass an empty list without checking it.
  if (names.length === 0) return null
  return (
    <View style={s.section}>
      <View style={s.head}>
        <Image source={isStrong ? thumb : arm} style={s.icon} />
        <Text role="heading" style={s.title}>
          {title}
        </Text>
        <Text style={s.hint}>{hint}</Text>
      </View>
      <View style={s.chips}>
        {[...new Set(names)].map((name) => (
          <TestPointChip key={name} active={isStrong} text={name} onPress={onPress && (() => onPress(name))} />
        ))}
      </View>
    </View>
  )
}

/**
 * `onPress` has to stay undefined when there is nothing to do, because both the role and the
 * disabled state are derived from its presence.
 */
function TestPointChip({ active, text, onPress }: { active: boolean; text: string; onPress?: () => void }) {
  const Mark = active ? CircleCheck : CircleAlert
  const color = active ? '#35D174' : '#F05C5C'
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={() => onPress?.()}
      style={({ pressed }) => [s.chip, active ? s.strong : s.weak, pressed && s.pressed]}
    >
      <LineIcon of={Mark} size={32} color={color} strokeWidth={2.5} style={s.mark} />
      <Text numberOfLines={3} style={[s.text, { color }]}>
        {text}
      </Text>
    </Pressable>
  )
}

/**
 * A chip is at most 620 wide. Its text may shrink and wrap, up to three lines, while the icon's
 * `flexShrink: 0` keeps it at full size.
 */
const s = sheet({
  section: { marginTop: 36 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 44, height: 44 },
  title: { flex: 1, fontSize: 30, fontWeight: 'bold', color: colors.text },
  hint: { fontSize: 24, color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, marginTop: 20 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    maxWidth: 620,
    minHeight: hd(76, 80),
    paddingVertical: 8,
    paddingHorizontal: 20,
    borderRadius: 24,
  },
  strong: { backgroundColor: '#E3FAEC' },
  weak: { backgroundColor: '#FFEBEB' },
  pressed: { opacity: 0.7 },
  mark: { flexShrink: 0 },
  text: { flexShrink: 1, fontSize: 28, fontWeight: 'bold' },
})
