import { Text, View } from 'react-native'
import { StarRow } from '@/components/ui/StarRow'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { ChallengeButton } from '../ChallengeButton'
import { LockCover } from '../LockCover'
import type { Exercise } from './rules'

type Props = { exercise: Exercise; isLocked: boolean; onStart: () => void; onUnlock: () => void }

export function ExerciseCard({ exercise, isLocked, onStart, onUnlock }: Props) {
  const { name, title, unitLabel, stars, questions, learners, text, color } = exercise
  return (
    <View style={[s.card, gradient('#F1ECFF, #FFFFFF 45%')]}>
      <Text style={[s.label, gradient('90deg, #7B61FF, #5B6CFF')]}>{unitLabel}</Text>
      <View style={s.row}>
        <View style={s.facts}>
          <Text style={s.name}>{title}</Text>
          <StarRow count={stars} size={38} lit={colors.reward} unlit="#DDE1EE" />
          <View style={s.tags}>
            <Text style={s.tag}>{questions}道附加题</Text>
            <Text style={s.tag}>{learners}位同学已挑战</Text>
          </View>
        </View>
        <ChallengeButton {...{ text, name, color }} disabled={isLocked} onPress={onStart} />
      </View>
      {isLocked && <LockCover name={name} onPress={onUnlock} />}
    </View>
  )
}

const s = sheet({
  card: {
    marginHorizontal: SIDE_SPACE,
    marginBottom: 32,
    borderRadius: 36,
    overflow: 'hidden',
    backgroundColor: colors.card,
  },
  label: {
    alignSelf: 'flex-start',
    minWidth: 176,
    height: 52,
    paddingHorizontal: 28,
    borderBottomRightRadius: 32,
    fontSize: 26,
    lineHeight: 52,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#6B66FF',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 28, paddingTop: 20 },
  facts: { flex: 1, gap: 14 },
  name: { fontSize: 36, fontWeight: 'bold', color: colors.text },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tag: {
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 24,
    color: '#5A48C8',
    backgroundColor: colors.lilacPale,
  },
})
