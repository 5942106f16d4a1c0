import type { InterestTags } from '@/core/api'
import { PARENT, type Role, STUDENT } from '@/core/learning/studyLevel'
import { listOf, textOf } from '@/core/utils/safe'

export const questions = {
  [PARENT]: { grade: '您的孩子所在年级是？', edition: '您孩子教材使用的版本是？' },
  [STUDENT]: { grade: '你现在几年级了？', edition: '你现在所用的教材是？' },
}

/** The option for children whose textbook edition isn't listed. */
export const ANY_EDITION = { value: 999, text: '通用版' }

type Interests = { child?: InterestTags[]; parent?: InterestTags[] }

/** The interests question for a role. The server keys these by who they are about, so parents get `child`. */
export function interestsFor(role: Role | undefined, interests?: Interests): InterestTags {
  const [first] = listOf(role === PARENT ? interests?.child : interests?.parent)
  return { question: textOf(first?.question), interest_tags: listOf(first?.interest_tags) }
}

export const MOST_TAGS = 3

/** Toggles `code` in the selection. Undefined if that would exceed the limit. */
export function toggled(codes: string[], code: string) {
  if (codes.includes(code)) return codes.filter((other) => other !== code)
  return codes.length < MOST_TAGS ? [...codes, code] : undefined
}

/** The server has content for only two editions: the first, and one for all others. */
export const taughtAs = (edition: number) => (edition === 1 ? 1 : 2)
