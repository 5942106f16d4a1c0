/*
 * Shows the dated lesson list in a sheet that takes 72% of the height. The day, the current day
 * and the syllabus pass through to the list unchanged, and group headings are drawn with
 * SmallTitle.
 */
import { BottomSheet } from '@/components/ui/dialogs/BottomSheet'
import { sheet } from '@/core/style/sheet'
import type { LessonGroup } from '../catalogue'
import { DatedLessonList } from '../DatedLessonList'
import { listMargins } from '../LessonRow'
import { SmallTitle } from './SmallTitle'

type Props = {
  show: boolean
  title: string
  today: string
  currentDay: string
  syllabusList: LessonGroup[]
  scheduleChange: (day: string) => void
  close: () => void
}

/** The whole course as a bottom sheet. A press on a lesson selects it. */
export const SyllabusModal = ({ show, title, scheduleChange, close, ...list }: Props) => (
  <BottomSheet isVisible={show} title={title} isCenter onClose={close} style={s.sheet}>
    <DatedLessonList
      {...list}
      showsLevel
      renderHeading={({ course_name, module_name }) => (
        <SmallTitle text={course_name} module={module_name} style={[listMargins, s.heading]} textStyle={s.groupName} />
      )}
      onSelect={(day) => {
        // Closing is part of choosing, so a press both selects the day and returns to the page.
        // Only the day is passed, without the index that the day strip adds.
        scheduleChange(day)
        close()
      }}
      contentStyle={s.list}
    />
  </BottomSheet>
)

const s = sheet({
  sheet: { height: '72%' },
  heading: { marginTop: 24, marginBottom: 8 },
  groupName: { fontSize: 34 },
  list: { paddingBottom: 120 },
})
