/*
 * Lays out labels and tags as TextTags in one wrapping row, labels first. Labels take the ink
 * colour, while each tag's colour comes from `tagColor`. Both lists default to empty, so either
 * can be left out.
 */
import { View } from 'react-native'
import { TextTag } from '@/components/ui/controls/TextTag'
import type { CourseTag } from '@/core/api'
import { sheet } from '@/core/style/sheet'
import { courseColors } from './courseColors'
import { tagColor } from './lessonRules'

type Props = {
  /** Plain labels before the tags. */
  labels?: string[]
  tags?: CourseTag[]
}

export const TagRow = ({ labels = [], tags = [] }: Props) => (
  <View style={s.row}>
    {labels.map((label, at) => (
      <TextTag key={`label ${at}`} text={label} color={courseColors.ink} />
    ))}
    {tags.map((tag, at) => (
      <TextTag key={at} text={tag.name} color={tagColor(tag)} />
    ))}
  </View>
)

const s = sheet({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } })
