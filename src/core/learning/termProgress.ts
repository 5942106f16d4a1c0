import { knowledgeMapApi } from '@/core/api'
import type { UserInfo } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** The cache entry of the child's progress in the current book, shared by all that read or refetch it. */
export const termProgress = ({ term, publisher }: Pick<UserInfo, 'term' | 'publisher'>) =>
  [knowledgeMapApi.getSemesterKnowledgeProgress, { ...computeGradeAndUpdown(term), publisher: publisher || 0 }] as const
