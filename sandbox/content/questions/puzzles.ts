import { crowd } from './drawings'
import type { Kind } from './question'

/** What comes next. */
export const pattern: Kind = ({ number }, { term }) => {
  const first = number(1, 9)
  if (term >= 5 && number(0, 1) === 0) {
    const row = [0, 1, 2, 3, 4].map((power) => first * 2 ** power)
    return { ask: `找规律：${row.slice(0, 4).join('，')}，?`, answer: row[4] ?? 0, why: '每个数都是前一个数的 2 倍。' }
  }
  const step = number(2, term <= 2 ? 5 : 12)
  const row = [0, 1, 2, 3].map((times) => first + step * times)
  return {
    ask: `找规律：${row.join('，')}，?`,
    answer: first + step * 4,
    why: `每次多 ${step}：${row[3]} + ${step} = ${first + step * 4}。`,
  }
}

const signs: Kind = ({ number }, { term }) => {
  const [circle, square] = [number(2, term <= 2 ? 6 : 20), number(1, 9)]
  return {
    ask: `○ + ○ = ${circle * 2}，○ + □ = ${circle + square}，□ = ?`,
    answer: square,
    why: `两个 ○ 是 ${circle * 2}，一个 ○ 就是 ${circle}；${circle + square} - ${circle} = ${square}。`,
  }
}

const queue: Kind = ({ number }) => {
  const [before, behind] = [number(2, 9), number(2, 9)]
  return {
    ask: `排队时，小狐狸前面有 ${before} 人，后面有 ${behind} 人。这一队一共有几人？`,
    answer: before + behind + 1,
    unit: '人',
    picture: crowd('1f98a', 1),
    why: `前面的、后面的，别忘了小狐狸自己：${before} + ${behind} + 1。`,
  }
}

export const trees: Kind = ({ number }) => {
  const [gap, gaps] = [number(2, 9), number(4, 15)]
  return {
    ask: `一条 ${gap * gaps} 米长的小路，从头到尾每隔 ${gap} 米种一棵树，一共种几棵？`,
    answer: gaps + 1,
    unit: '棵',
    picture: crowd('1f333', 1),
    why: `有 ${gaps} 段间隔，两头都种，所以是 ${gaps} + 1 棵。`,
  }
}

export const hutch: Kind = ({ number }) => {
  const [hens, rabbits] = [number(2, 9), number(2, 9)]
  const [heads, legs] = [hens + rabbits, hens * 2 + rabbits * 4]
  return {
    ask: `鸡和兔一共有 ${heads} 个头、${legs} 条腿。兔有几只？`,
    answer: rabbits,
    unit: '只',
    picture: crowd('1f430', 1),
    why: `假设全是鸡，有 ${heads * 2} 条腿，少了 ${legs - heads * 2} 条；每只兔多 2 条，${legs - heads * 2} ÷ 2 = ${rabbits}。`,
  }
}

/** Thinking a step further than the lesson. */
export const puzzle: Kind = (dice, level) => {
  const kinds = level.term <= 4 ? [pattern, signs, queue] : [pattern, signs, trees, hutch]
  return dice.oneOf(kinds)(dice, level)
}
