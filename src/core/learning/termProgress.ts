import type { UserInfo } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** Path and params of the child's progress in the book of its term: one cache entry for all who show or renew it. */
export const termProgress = ({ term, publisher }: Pick<UserInfo, 'term' | 'publisher'>) =>
  ['ai/semester_knowledge_progress', { ...computeGradeAndUpdown(term), publisher: publisher || 0 }] as const
