import { gradeName, roleName } from '@/core/learning/studyLevel'
import { formatCountTime } from '@/core/utils/format'

const gradeLabelOfTerm = (term: number) => (term >= 1 && term <= 12 ? gradeName(Math.ceil(term / 2)) : undefined)

export const levelLabel = (term: number, role: number) => `${gradeLabelOfTerm(term) ?? ''} ${roleName(role)}`

/** Whole days of a time in ms. */
export const dayText = (time: number) => `${formatCountTime(time)[0]}天`

export const rightsText = (timeLeft: number) => (timeLeft > 0 ? `${dayText(timeLeft)} 到期` : '未激活')
