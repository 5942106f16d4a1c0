import { uniq } from 'es-toolkit/array/uniq'
import { userApi } from '@/core/api'
import { ClientError } from '@/core/session/failures'
import { isStored, storage } from '@/core/storage'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { listOf } from '@/core/utils/safe'

/** Textbook editions by their codes. */
export const publisherMap: Partial<Record<number, string>> = {
  1: '北师大',
  2: '人教版',
  255: '苏教版',
  256: '北京版',
  257: '西师版',
  258: '冀教版',
  259: '沪教版',
}

const gradeNames = '一年级 二年级 三年级 四年级 五年级 六年级 七年级 八年级 九年级 高一 高二 高三'.split(' ')
export const gradeName = (grade: number) => gradeNames[grade - 1]

export const PARENT = 1
export const STUDENT = 0
export type Role = typeof PARENT | typeof STUDENT
export const roleName = (role?: number) => (role === PARENT ? '家长' : '学生')

export type Option = { value: number; text: string }

const editionOption = (value: number): Option => ({ value, text: publisherMap[value] ?? '' })

/** The options shown until the list of editions has loaded. */
export const firstEdition = [editionOption(1)]

/** Nothing can be chosen without these lists, so a response that lacks one counts as a failure. */
function given<Item>(list: Item[] | undefined) {
  if (!Array.isArray(list)) throw new ClientError(-1, '没有收到教材信息')
  return listOf(list)
}

export async function fetchEditions() {
  const { publisher_list } = await userApi.getPublisherList()
  return given(publisher_list).map(editionOption)
}

/** The grades for which an edition has books. */
export async function fetchGrades(publisher: number) {
  const { term_list } = await userApi.getTermList({ publisher })
  return uniq(given(term_list).map((term) => computeGradeAndUpdown(term).grade))
}

/** The grades that the server offers, in school order. */
export const gradeOptions = (grades: number[]) =>
  gradeNames.map((text, index): Option => ({ value: index + 1, text })).filter(({ value }) => grades.includes(value))

export const halves: Option[] = [
  { value: 1, text: '上册' },
  { value: 2, text: '下册' },
]

export const termOf = (grade: number, half: number) => 2 * grade - (half % 2)

const CHOICE = 'haveSetGradeAndPubliser'

/** Whether somebody has chosen a study level on this phone. */
export const hasChosen = () => isStored(CHOICE)
export const rememberChoice = () => storage.save({ key: CHOICE, data: true, expires: null })
export const forgetChoice = () => storage.remove({ key: CHOICE })
