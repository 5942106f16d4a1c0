import type { UserInfo } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** Cache path and params of the child's progress in the current book, shared by all that read or refetch it. */
export const termProgress = ({ term, publisher }: Pick<UserInfo, 'term' | 'publisher'>) =>
  ['ai/semester_knowledge_progress', { ...computeGradeAndUpdown(term), publisher: publisher || 0 }] as const
