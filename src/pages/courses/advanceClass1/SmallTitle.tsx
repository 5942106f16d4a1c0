/*
 * Puts a tag in this screen's ink colour beside a course section title. A non-empty module hides
 * the title's own completion tag, so the two don't compete; an empty or absent one leaves it on.
 */
import type { ComponentProps } from 'react'
import { TextTag } from '@/components/ui/controls/TextTag'
import { sheet } from '@/core/style/sheet'
import { CourseSectionTitle } from '../CourseSectionTitle'
import { courseColors } from '../courseColors'

type Props = Pick<ComponentProps<typeof CourseSectionTitle>, 'text' | 'completed' | 'style' | 'textStyle'> & {
  /** Shown in place of the completion tag. */
  module?: string
}

export const SmallTitle = ({ module, ...title }: Props) => (
  <CourseSectionTitle {...title} hideTag={Boolean(module)}>
    <TextTag text={module} color={courseColors.ink} style={s.tag} testStyle={s.tagText} />
  </CourseSectionTitle>
)

const s = sheet({
  tag: { paddingVertical: 2, paddingHorizontal: 16, borderRadius: 100 },
  tagText: { fontWeight: 'bold' },
})
