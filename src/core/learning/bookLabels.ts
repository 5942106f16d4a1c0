export const NUMERALS = '一 二 三 四 五 六 七 八 九 十 十一 十二 十三 十四 十五 十六'.split(' ')

/** "第三单元" for 3; empty beyond `last`. */
export const unitLabel = (unit: number, last = NUMERALS.length) =>
  unit <= last && NUMERALS[unit - 1] ? `第${NUMERALS[unit - 1]}单元` : ''

/** "三年级" and "上册" for term 5; both empty for a number that is no term. */
export function termLabels(term: number) {
  const isTerm = Number.isInteger(term) && term >= 1 && term <= 12
  if (!isTerm) return { grade: '', half: '' }
  return { grade: `${NUMERALS[Math.ceil(term / 2) - 1]}年级`, half: term % 2 ? '上册' : '下册' }
}
