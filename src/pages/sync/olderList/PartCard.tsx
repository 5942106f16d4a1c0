/*
 * Draws one part of a unit as a card with its number, name, exercise pills and counts, and opens
 * the part when pressed. What it shows comes from the placed part handed in by the list, and the
 * card keeps no state. A press is tracked first and then navigates.
 */
import { type LayoutChangeEvent, Text, View } from 'react-native'
import type { SyncUnit } from '@/core/api'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { ExerciseMark } from '../ExerciseMark'
import { PartCardBody, type PartCount, studyLabel } from '../PartCardBody'
import { trackClick } from '../trackClick'
import { type PlacedPart, partParams } from '../tree'
import { trackListPress } from '../useUnitList'
import { pillsOf } from './rules'

/**
 * A placed part carries its chapter, label and running number along with the part. The list needs
 * onLayout to learn where the card lies.
 */
type Props = {
  unit: SyncUnit
  placed: PlacedPart
  isLastStudied: boolean
  onLayout: (event: LayoutChangeEvent) => void
}

export function PartCard({ unit, placed, isLastStudied, onLayout }: Props) {
  const { part, chapter, label, runningNumber } = placed
  const pills = pillsOf(part.exercise_progress)
  // An ideographic space pads the short labels to the width of the long one.
  const counts: PartCount[] = [
    { kind: 'videos', label: '重难点', count: part.video_num },
    { kind: 'points', label: '考\u3000点', count: part.test_point_num },
    { kind: 'questions', label: '题\u3000目', count: part.timu_num },
  ]

  // The tracked chapter and part are read from the same params that go to the next page, so the
  // two agree.
  const open = () => {
    const params = partParams(unit, placed)
    trackClick('同步列表页_章节名称')
    trackListPress(studyLabel(isLastStudied), { 同步学单元: unit.number, 章: params.chapter, 节: params.part })
    navigate('syncClassInfo', { ...params, chapter_name: chapter.name })
  }

  // Appending 1A to a colour adds an alpha of 26/255, about 10%, which works only for colours
  // written as # and six digits. The videos must stay first in counts, because slice(1) drops them
  // when video_num is 0 or missing.
  return (
    <View onLayout={onLayout} style={s.card}>
      <View style={s.titleLine}>
        <View style={s.circle}>
          <Text style={s.number}>{runningNumber}</Text>
        </View>
        <Text style={s.title}>{label}</Text>
      </View>
      {pills.length > 0 && (
        <View style={s.pills}>
          {pills.map(({ type, text, color, mark }) => (
            <View key={type} style={[s.pill, { backgroundColor: `${color}1A` }]}>
              <Text style={[s.pillText, { color }]}>{text}</Text>
              {mark && <ExerciseMark kind={mark} size={28} />}
            </View>
          ))}
        </View>
      )}
      <PartCardBody
        name={label}
        counts={part.video_num ? counts : counts.slice(1)}
        isLastStudied={isLastStudied}
        onPress={open}
      />
    </View>
  )
}

/**
 * At 49% two cards share a row of the wrapping list, and the other 2% is the gap between them. At
 * 100% each has its own row.
 */
const s = sheet({
  card: {
    gap: 16,
    width: hd('100%', '49%'),
    padding: 24,
    borderRadius: 32,
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px #0000000F',
  },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: colors.primary,
  },
  number: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  title: { flex: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  pill: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 44, paddingHorizontal: 14, borderRadius: 22 },
  pillText: { fontSize: 24, fontWeight: '600' },
})
