import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import magnifier from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import mountain from '@lobehub/fluent-emoji-3d/assets/26f0-fe0f.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { ExerciseProgress } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { ExerciseMark } from '../ExerciseMark'
import { type PracticeSet, practiceCentreOf } from './rules'

const PICTURES = [target, magnifier, mountain]

type Props = { progress: ExerciseProgress[]; onSet: (set: PracticeSet) => void; onFix: () => void }

export function PracticeCentre({ progress, onSet, onFix }: Props) {
  const { sets, all, done, hasMistakes } = practiceCentreOf(progress)
  return (
    <View style={s.centre}>
      <View style={s.headingRow}>
        <Text role="heading" style={s.heading}>
          练习中心
        </Text>
        {hasMistakes && (
          <Pressable role="button" hitSlop={scaleSize(20)} onPress={onFix} style={s.fix}>
            <Text style={s.fixText}>订正错题</Text>
          </Pressable>
        )}
        <Text style={s.count}>
          {done}/{all}题
        </Text>
      </View>
      {sets.map((set) => (
        <Pressable key={set.type} role="button" onPress={() => onSet(set)} style={s.card}>
          <Image source={PICTURES[set.type - 1]} style={s.picture} />
          <Text style={s.name}>{set.name}</Text>
          {(set.wrong > 0 || set.isDone) && <ExerciseMark kind={set.wrong > 0 ? 'warning' : 'complete'} size={40} />}
          <Text style={s.count}>
            {set.done}/{set.all}题
          </Text>
          <LineIcon of={ChevronRight} size={36} color={colors.textHint} />
        </Pressable>
      ))}
    </View>
  )
}

const s = sheet({
  centre: { flex: hd(undefined, 1), gap: 20 },
  headingRow: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 56 },
  heading: { fontSize: 34, fontWeight: 'bold', color: colors.text },
  fix: { paddingHorizontal: 20, paddingVertical: 8, borderRadius: 28, backgroundColor: colors.red },
  fixText: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  count: { flex: 1, fontSize: 26, color: colors.textSecondary, textAlign: 'right' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 28,
    borderRadius: 28,
    backgroundColor: colors.card,
  },
  picture: { width: 76, height: 76, marginRight: 6 },
  name: { fontSize: 32, fontWeight: 'bold', color: colors.text },
})
