import type { InterestTags } from '@/core/api'
import { PARENT, type Role, STUDENT } from '@/core/learning/studyLevel'

export const questions = {
  [PARENT]: { grade: '您的孩子所在年级是？', edition: '您孩子教材使用的版本是？' },
  [STUDENT]: { grade: '你现在几年级了？', edition: '你现在所用的教材是？' },
}

/** For children whose book none of the editions is. */
export const ANY_EDITION = { value: 999, text: '通用版' }

type Interests = { child?: InterestTags[]; parent?: InterestTags[] }

/** What a role is asked at the end. The server files the questions under the one that they are about. */
export const interestsFor = (role: Role | undefined, interests: Interests = {}) =>
  (role === PARENT ? interests.child : interests.parent)?.[0] ?? { question: '', interest_tags: [] }

export const MOST_TAGS = 3

/** The codes chosen after a press on this one; undefined where there is no room for it. */
export function toggled(codes: string[], code: string) {
  if (codes.includes(code)) return codes.filter((other) => other !== code)
  return codes.length < MOST_TAGS ? [...codes, code] : undefined
}

/** The server keeps two editions apart in what it teaches: the first one, and all others. */
export const taughtAs = (edition: number) => (edition === 1 ? 1 : 2)
