/*
 * Places a titled heading above the practice card, with a question mark that opens a short
 * explanation. The heading takes its completion tag from `is_question_finish`, and a note from the
 * lesson may follow it. The card itself comes in as children, and its position is reported
 * whenever it is laid out.
 */
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { CourseSectionTitle } from './CourseSectionTitle'
import type { Lesson } from './catalogue'
import { courseColors } from './courseColors'

type Props = {
  lesson: Lesson
  /** Reports the card's top within the scrolling content. */
  onCardTop?: (y: number) => void
  /** The practice card. */
  children: ReactNode
}

/** "每课必练" on the trial and topic course pages. Its parts are direct children of the scrolling content. */
export function PracticeSection({ lesson, onCardTop, children }: Props) {
  // Each press sets the opposite of the current value, so pressing again while the explanation
  // shows puts it away.
  const [isExplained, setIsExplained] = useBriefly<boolean>(3000)
  const note = textOf(lesson.video_obj.questions_desc)
  // The Fragment matters for `onCardTop`: layout.y is relative to the parent, so a View around
  // both parts would report the card's top within that View and not within the scrolling content.
  return (
    <>
      <View style={[s.inset, s.heading]}>
        <CourseSectionTitle text="每课必练" completed={lesson.is_question_finish}>
          <Pressable
            role="button"
            aria-label="为什么要练习"
            hitSlop={scaleSize(24)}
            onPress={() => setIsExplained(!isExplained)}
          >
            <LineIcon of={CircleQuestionMark} size={36} color={courseColors.violet} />
          </Pressable>
        </CourseSectionTitle>
        {note !== '' && <Text style={s.note}>{note}</Text>}
        {isExplained && <Text style={s.explanation}>看完视频马上练一练，学到的方法记得更牢！</Text>}
      </View>
      <View style={[s.inset, s.card]} onLayout={({ nativeEvent }) => onCardTop?.(nativeEvent.layout.y)}>
        {children}
      </View>
    </>
  )
}

/**
 * The explanation floats at 52, just below the title's minimum height of 48 and the gap of 4, and
 * so covers the note without pushing the card down. With its 60 high line it can reach past the
 * heading, and the heading's `zIndex` keeps it above the card that follows. It repeats SIDE_SPACE
 * as `left` because absolute children ignore their parent's padding.
 */
const s = sheet({
  inset: { paddingHorizontal: SIDE_SPACE },
  heading: { zIndex: 1, gap: 4, marginTop: 32, marginBottom: 16 },
  note: { fontSize: 24, lineHeight: 36, color: colors.textSecondary },
  explanation: {
    position: 'absolute',
    top: 52,
    left: SIDE_SPACE,
    paddingHorizontal: 24,
    borderRadius: 16,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 60,
    color: colors.white,
    backgroundColor: courseColors.deepViolet,
  },
  card: { paddingBottom: 32 },
})
