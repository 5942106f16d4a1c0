/*
 * Heads the practice card with the current part's name and the points gained so far. The name
 * doubles as the button for choosing another part when `onChoose` is given.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { INK } from '../palette'
import type { Part } from './rules'

type Props = {
  /** Absent before the unit's capability test. */
  text?: string
  /**
   * Undefined until the part's data has loaded; the gain then reads 0.0/0.0.
   */
  part?: Part
  /** Absent where the unit has no other part. */
  onChoose?: () => void
}

export function PartRow({ text, part, onChoose }: Props) {
  // Tests for undefined and not for falsiness, so an empty string would still get the full row.
  if (text === undefined) return <Text style={s.name}>原来满分这么容易</Text>
  // Without `onChoose` the name is disabled and loses its arrow. A part with 1 of 3 points gained
  // reads "1.0/3.0".
  return (
    <View style={s.row}>
      <Pressable role="button" disabled={!onChoose} hitSlop={scaleSize(24)} onPress={onChoose} style={s.chooser}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={s.name}>
          {text}
        </Text>
        {onChoose && <LineIcon of={ChevronDown} size={32} strokeWidth={3} color={INK} />}
      </Pressable>
      <Text style={s.gain}>
        已提高:<Text style={s.gained}>{(part?.improved ?? 0).toFixed(1)}</Text>/{(part?.improvable ?? 0).toFixed(1)}分
      </Text>
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  chooser: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, fontSize: 28, fontWeight: 'bold', color: INK },
  gain: { fontSize: 24, color: colors.textSecondary },
  gained: { fontSize: 28, fontWeight: 'bold', color: '#E8561F' },
})
