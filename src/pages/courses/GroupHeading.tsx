/*
 * Puts a group's name in a CourseSectionTitle without the completion tag, above a TagRow. The size
 * label counts the group's lessons, so twelve of them read 共12节. `listMargins` comes from
 * LessonRow, which keeps headings and rows aligned.
 */
import { View } from 'react-native'
import { sheet } from '@/core/style/sheet'
import { CourseSectionTitle } from './CourseSectionTitle'
import type { LessonGroup } from './catalogue'
import { listMargins } from './LessonRow'
import { TagRow } from './TagRow'

/** A syllabus group's name, with its module, size and tags. */
export const GroupHeading = ({ group }: { group: LessonGroup }) => (
  <View style={[listMargins, s.heading]}>
    <CourseSectionTitle text={group.course_name} hideTag textStyle={s.name} />
    <TagRow labels={[group.module_name, `共${group.rcds.length}节`]} tags={group.tags} />
  </View>
)

const s = sheet({
  heading: { gap: 16, paddingTop: 32, paddingBottom: 16 },
  name: { fontSize: 34 },
})
