/*
 * Draws one day of the strip as a pill whose colours, opacity and icons follow from the lesson and
 * the selection. It keeps no state and has no press handler of its own.
 */
import Check from 'lucide-react-native/icons/check'
import Lock from 'lucide-react-native/icons/lock'
import { Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import type { Lesson } from '../catalogue'
import { courseColors } from '../courseColors'
import { dayText, isDone } from '../lessonRules'

type Props = { lesson: Lesson; today: string; isSelected: boolean; isTaster: boolean }

/** A lesson in the day strip. */
export function DayPill({ lesson, today, isSelected, isTaster }: Props) {
  const color = isSelected ? courseColors.ink : '#4C4870'
  // A locked lesson fades until it is selected; then it has full opacity on the gradient but keeps
  // its lock.
  const isDimmed = !lesson.is_enable && !isSelected
  return (
    <View style={s.target}>
      <View style={[s.pill, isSelected && gradient('#FFE98A, #FFC400'), isDimmed && s.dimmed]}>
        {!lesson.is_enable && (
          <View role="img" aria-label="未解锁">
            <LineIcon of={Lock} size={20} color={color} strokeWidth={3} />
          </View>
        )}
        {isDone(lesson) && (
          <View role="img" aria-label="已学完">
            <LineIcon of={Check} size={24} color="#149A4B" strokeWidth={4} />
          </View>
        )}
        <Text style={[s.text, { color }]}>{dayText(lesson, today)}</Text>
      </View>
      {isTaster && <Text style={s.taster}>试听</Text>}
    </View>
  )
}

/**
 * The taster tag is positioned absolutely, so it doesn't widen the pill or shift its neighbours.
 * It starts 2 below the target's top and is 28 high, ending at 30, while the pill starts at 22:
 * the two overlap by 8. The vertical padding gives the tag this room.
 */
const s = sheet({
  target: { paddingVertical: 22 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 100,
    height: 52,
    paddingHorizontal: 10,
    borderRadius: 26,
    backgroundColor: colors.white,
  },
  dimmed: { opacity: 0.6 },
  text: { fontSize: 24, fontWeight: 'bold' },
  taster: {
    position: 'absolute',
    top: 2,
    right: -26,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderBottomLeftRadius: 2,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 28,
    color: colors.white,
    backgroundColor: colors.attention,
  },
})
