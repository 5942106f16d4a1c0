/*
 * Draws a lesson as a row with a mark at the left, an optional day, and the name beside either
 * stars or a length. `isOpen` and `isDone` choose the mark, `showsLevel` swaps the length and tags
 * for LevelStars, and `hasConnector` joins the mark to the one in the next row. The side margins
 * are exported so that other parts of a syllabus can share them.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check'
import Lock from 'lucide-react-native/icons/lock'
import { type LayoutChangeEvent, Pressable, Text, View } from 'react-native'
import Svg, { Line } from 'react-native-svg'
import { LineIcon } from '@/components/ui/LineIcon'
import { StarRow } from '@/components/ui/StarRow'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import type { Lesson } from './catalogue'
import { courseColors } from './courseColors'
import { isDone, lengthText } from './lessonRules'
import { TagRow } from './TagRow'

type Props = {
  lesson: Lesson
  isOpen: boolean
  /**
   * Only tints the row's background; the mark and the day's colour follow `isOpen`.
   */
  isCurrent: boolean
  /**
   * Undefined drops the day column altogether, and the name moves left into its place.
   */
  day?: string
  /** Its difficulty, instead of its length and tags. */
  showsLevel?: boolean
  /** A dashed line down to the next row. */
  hasConnector?: boolean
  /**
   * Decides what the row is: with a handler it is a Pressable with the button role, without one a
   * plain View with the listitem role. A closed lesson is still pressable, so the handler must
   * deal with lessons that aren't open.
   */
  onPress?: () => void
  onLayout?: (event: LayoutChangeEvent) => void
}

export const LevelStars = ({ lesson, size }: { lesson: Lesson; size: number }) => (
  <StarRow count={numberOf(lesson.video_obj.level)} size={size} lit={colors.reward} unlit="#DCDCE8" />
)

/** A lesson in a syllabus. */
export function LessonRow({ lesson, isOpen, isCurrent, day, showsLevel, hasConnector, onPress, onLayout }: Props) {
  const { name, time, tags } = lesson.video_obj
  // Tags whose `visible` is falsy are dropped here, before the length check below, so a lesson
  // with only hidden tags gets no empty TagRow and no extra gap.
  const shownTags = showsLevel ? [] : tags.filter(({ visible }) => visible)
  const Row = onPress ? Pressable : View
  return (
    <Row
      role={onPress ? 'button' : 'listitem'}
      {...(onPress && { onPress })}
      onLayout={onLayout}
      style={[listMargins, s.row, isCurrent && s.current]}
    >
      <View style={s.rail}>
        <LessonMark isOpen={isOpen} isFinished={isDone(lesson)} />
        {hasConnector && <Connector />}
      </View>
      {day !== undefined && (
        <Text style={[s.day, { color: isOpen ? courseColors.open : courseColors.locked }]}>{day}</Text>
      )}
      <View style={s.about}>
        <View style={s.line}>
          <Text style={s.name}>{name}</Text>
          {showsLevel ? <LevelStars lesson={lesson} size={27} /> : <Text style={s.length}>{lengthText(time)}</Text>}
        </View>
        {shownTags.length > 0 && <TagRow tags={shownTags} />}
      </View>
    </Row>
  )
}

/**
 * Being closed outranks being finished: a finished lesson that isn't open still shows the lock and
 * is announced as 未解锁. Open lessons share one check icon, and just its fill and label tell
 * finished from unfinished.
 */
const LessonMark = ({ isOpen, isFinished }: { isOpen: boolean; isFinished: boolean }) => (
  <View role="img" aria-label={isOpen ? (isFinished ? '已学完' : '未学完') : '未解锁'} style={s.mark}>
    {isOpen ? (
      <LineIcon
        of={CircleCheck}
        size={34}
        color={colors.white}
        fill={isFinished ? courseColors.done : courseColors.open}
      />
    ) : (
      <LineIcon of={Lock} size={28} color={courseColors.locked} strokeWidth={3} />
    )}
  </View>
)

/**
 * Hangs out of its own row into the next one. The mark is 40 high, so the line starts 4 below it
 * at 44. Two row paddings of 24 put the next mark 48 below this rail, and the line ends at 44,
 * again 4 short. Changing the row padding or mark height means changing these offsets too.
 */
const Connector = () => (
  <View style={s.connector}>
    <Svg width="100%" height="100%">
      <Line x1="50%" x2="50%" y1="0" y2="100%" stroke={courseColors.open} strokeWidth={1} strokeDasharray="3 3" />
    </Svg>
  </View>
)

const s = sheet({
  margins: { paddingLeft: hd(42, 120), paddingRight: hd(46, 124) },
  row: { flexDirection: 'row', gap: 16, paddingVertical: 24 },
  current: { backgroundColor: courseColors.currentRow },
  rail: { width: 32 },
  mark: { alignItems: 'center', justifyContent: 'center', height: 40 },
  connector: { position: 'absolute', top: 44, bottom: -44, left: 0, right: 0 },
  day: { minWidth: 72, fontSize: 24, lineHeight: 40, fontWeight: 'bold' },
  about: { flex: 1, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { flex: 1, fontSize: 28, lineHeight: 40, color: courseColors.ink },
  length: { fontSize: 24, color: colors.textSecondary },
})

/** The side margins of a syllabus's rows and headings. */
export const listMargins = s.margins
