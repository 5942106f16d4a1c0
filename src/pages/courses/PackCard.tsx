/*
 * Supplies the two building blocks of a course pack row: a pressable card with a soft shadow, and
 * a title line with a coloured kind label. The card knows nothing of packs and shows whatever
 * children it is given; PackTitle reads the pack itself.
 */
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { ShadowBox } from '@/components/ui/layout/ShadowBox'
import type { CoursePack } from '@/core/api'
import { colorList, typeList } from '@/core/learning/coursePacks'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/**
 * These values go to ShadowBox as props and not through `sheet`, so the lengths are scaled here by
 * hand. `radius` has to match the card's `borderRadius` of 48, or the shadow's corners would part
 * from the card's.
 */
const shadow = {
  shadowColor: '#1474BA',
  shadowOpacity: 0.08,
  shadowOffset: { width: 0, height: scaleSize(4) },
  shadowRadius: scaleSize(12),
  radius: scaleSize(48),
}

type Props = { onPress: () => void; children: ReactNode }

/** The white, pressable row of a course pack in a list. */
export const PackCard = ({ onPress, children }: Props) => (
  <ShadowBox {...shadow}>
    <Pressable role="button" onPress={() => onPress()} style={({ pressed }) => [s.card, pressed && s.pressed]}>
      {children}
    </Pressable>
  </ShadowBox>
)

/** A pack's kind and name on one line. */
export function PackTitle({ pack: { course_pack_type = 0, course_pack_name } }: { pack: CoursePack }) {
  // A pack without a type counts as type 0. A type that `typeList` doesn't hold gives undefined,
  // and the title then shows the name alone; the label's colour is looked up under the same type.
  const kind = typeList[course_pack_type]
  return (
    <View style={s.title}>
      {kind && <Text style={[s.kind, { backgroundColor: colorList[course_pack_type] }]}>{kind}</Text>}
      <Text numberOfLines={1} style={s.name}>
        {course_pack_name}
      </Text>
    </View>
  )
}

const s = sheet({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingVertical: 22,
    paddingHorizontal: 24,
    borderRadius: 48,
    backgroundColor: colors.card,
  },
  pressed: { opacity: 0.7 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  kind: {
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: hd(20, 24),
    lineHeight: hd(32, 40),
    color: colors.white,
  },
  name: { flex: 1, fontSize: hd(28, 36), fontWeight: '600', color: colors.text },
})
