/*
 * Shows the heading for the current lesson, with a shortened description that a button opens in
 * full. cutDescription decides both the visible text and whether the button is there, and the
 * dialog is given the uncut description.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { Lesson } from '../catalogue'
import { courseColors } from '../courseColors'
import { TagRow } from '../TagRow'
import { cutDescription } from './rules'

/** The current lesson's topic: its name, module, size and description. */
export function TopicHeading({ lesson, groupSize }: { lesson: Lesson; groupSize: number }) {
  const [isDescShown, setIsDescShown] = useState(false)
  // A description of 43 characters shows its first 42 and three dots, with the button; one of 42
  // is shown whole, without it.
  const { text, isCut } = cutDescription(lesson.course_desc)
  return (
    <View style={s.heading}>
      <Text role="heading" numberOfLines={1} style={s.name}>
        {lesson.course_name}
      </Text>
      <TagRow labels={[lesson.module_name, `共${groupSize}节`]} />
      <View style={s.description}>
        <Text style={s.text}>{text}</Text>
        {isCut && (
          <Pressable
            role="button"
            aria-label="查看完整介绍"
            hitSlop={scaleSize(24)}
            onPress={() => setIsDescShown(true)}
            style={s.more}
          >
            <LineIcon of={Ellipsis} size={32} color={colors.white} />
          </Pressable>
        )}
      </View>
      <CourseDescModal show={isDescShown} text={lesson.course_desc} confirm={() => setIsDescShown(false)} />
    </View>
  )
}

/**
 * The button and onFail share one handler, so either way the flag in TopicHeading goes back to
 * false and the dialog can be opened again.
 */
const CourseDescModal = ({ show, text, confirm }: { show: boolean; text: string; confirm: () => void }) => (
  <DialogCard isVisible={show} onFail={confirm} style={s.dialog}>
    <Text style={s.dialogText}>{text}</Text>
    <PillButton text="知道了" onPress={confirm} style={s.confirm} />
  </DialogCard>
)

/**
 * The minimum height of 72 equals two text lines of 36, so a one-line description doesn't pull up
 * the strip below. The text may shrink to leave the button its place in the row, and the button
 * aligns itself with the last line.
 */
const s = sheet({
  heading: { gap: 12, paddingHorizontal: SIDE_SPACE },
  name: { fontSize: 48, lineHeight: 64, fontWeight: 'bold', color: courseColors.ink },
  description: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, minHeight: 72 },
  text: { flexShrink: 1, fontSize: 26, lineHeight: 36, color: '#4C4870' },
  more: { alignSelf: 'flex-end', padding: 2, borderRadius: 18, backgroundColor: courseColors.violet },
  dialog: { width: 654, gap: 40 },
  dialogText: { fontSize: 26, lineHeight: 36, fontWeight: 'bold', color: colors.text },
  confirm: { width: 360, height: 84 },
})
