import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import { Image } from 'expo-image'
import Lock from 'lucide-react-native/icons/lock'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { UnitProgress } from '@/core/api'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { LastMarker } from '../LastMarker'
import { ProgressRing } from './ProgressRing'
import { isFinished, percentDone, placeOf, RING } from './rules'

type Props = {
  unit: UnitProgress
  /** Its place on the path, from 0. */
  index: number
  isLocked: boolean
  isLast: boolean
  onPress: () => void
}

export function UnitRing({ unit, index, isLocked, isLast, onPress }: Props) {
  const { unitid, unitname, finish_num, zsd_num } = unit
  const { x, y } = placeOf(index)
  const label = `第${unitid}单元`
  return (
    <View style={[s.unit, { left: scaleSize(x), top: scaleSize(y) }]}>
      <View style={s.above}>{isLast && <LastMarker text="练到这了" />}</View>
      <Pressable
        role="button"
        aria-label={`${label} ${unitname}${isLocked ? ' 未解锁' : ''}`}
        onPress={onPress}
        style={({ pressed }) => [s.ring, pressed && s.pressed]}
      >
        <ProgressRing
          size={scaleSize(RING) - 20}
          ringWidth={2}
          activeColor="#49c9d7"
          inactiveColor="#2f2f5e00"
          process={percentDone(unit)}
        />
        <View style={[s.inner, inner]}>
          <Text style={s.label}>{label}</Text>
        </View>
        {isLocked && <View style={[StyleSheet.absoluteFill, s.cover]} />}
      </Pressable>
      <View style={s.nameBox}>
        <Text numberOfLines={3} style={s.name}>
          {unitname}
        </Text>
      </View>
      <Text style={s.count}>
        {finish_num}/{zsd_num}
      </Text>
      <View style={s.badges}>
        {isFinished(unit) && <Image source={medal} style={s.medal} />}
        {isLocked && <LineIcon of={Lock} size={40} color={colors.white} />}
      </View>
    </View>
  )
}

const diameter = scaleSize(RING) - 26
const inner = { width: diameter, height: diameter, borderRadius: diameter / 2 }

const s = sheet({
  unit: { position: 'absolute', width: RING },
  above: { alignItems: 'center', height: 60 },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    backgroundColor: '#2f2f5e80',
  },
  pressed: { opacity: 0.7 },
  inner: { position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: '#4db9f9' },
  label: { fontSize: 26, fontWeight: 'bold', color: colors.white },
  cover: { borderRadius: RING / 2, backgroundColor: '#00000080' },
  // Wider than the ring, because long names differ only at their ends and must not be truncated.
  nameBox: { marginTop: -4, marginHorizontal: -30 },
  name: { fontSize: 30, lineHeight: 34, fontWeight: 'bold', textAlign: 'center', color: '#bebebe' },
  count: { position: 'absolute', top: 186, right: 0, fontSize: 26, color: '#bebebe' },
  badges: { position: 'absolute', top: 60, right: 0, pointerEvents: 'none' },
  medal: { width: 40, height: 40 },
})
