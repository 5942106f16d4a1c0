import * as puzzles from './puzzles'
import { type Draft, dice, type Kind, type Level } from './question'
import * as seen from './seen'
import * as sums from './sums'

const makers: Record<string, Kind> = { ...sums, ...seen, ...puzzles }
export const kinds = Object.keys(makers)

/** Which questions go with a knowledge point: the first row that its name fits. */
const names: [name: RegExp, kinds: string[]][] = [
  [/新手/, ['count', 'add', 'shape']],
  [/鸡兔/, ['hutch']],
  [/植树/, ['trees']],
  [/百分|打折|折扣|税|利率/, ['percent']],
  [/分数.*[加减乘除]|通分|约分/, ['fractionSum']],
  [/分数|几分之/, ['part']],
  [/大小|比较|比多少/, ['compare']],
  [/小数/, ['decimal']],
  [/元.*角|人民币|钱|购物|买/, ['money']],
  [/钟|时间|时、分|几时|24时|日历|年、月/, ['clock']],
  [/周长/, ['around']],
  [/面积/, ['area']],
  [/[锐直钝]角|角的|认识角/, ['corner']],
  [/图形|角形|边形|长方|正方|梯形|圆/, ['shape']],
  [/米|长度|测量/, ['length']],
  [/克|吨|质量/, ['weight']],
  [/余数/, ['remainder']],
  [/混合|四则|括号|乘加|乘减/, ['mixed']],
  [/因数|倍数|质数|奇数|偶数/, ['factors']],
  [/乘除/, ['multiply', 'divide']],
  [/乘|口诀|倍|积/, ['multiply']],
  [/除|平均分|商/, ['divide']],
  [/加减|加与减|加和减/, ['add', 'subtract']],
  [/退位/, ['borrow']],
  [/进位|凑十/, ['carry']],
  [/减|剩/, ['subtract']],
  [/加|和是/, ['add']],
  [/方程|字母|未知/, ['equation']],
  [/比例|化简比|比的/, ['ratio']],
  [/统计|图表|条形|平均数|数据/, ['chart']],
  [/规律|推理|搭配|集合|思维|广角/, ['pattern', 'puzzle']],
  [/数一数|第几|[1-9]的认识|[1-9][~～-]\d+的认识/, ['count']],
  [/数位|数的|组成|读写|认识.*数|数数/, ['places']],
]

/** What a term is about, for its tests and for names that say nothing. */
const ofTerms = [
  ['count', 'add', 'subtract', 'shape', 'compare'],
  ['add', 'subtract', 'money', 'shape', 'places'],
  ['add', 'subtract', 'multiply', 'length', 'corner'],
  ['divide', 'remainder', 'mixed', 'clock', 'chart'],
  ['multiply', 'around', 'part', 'length', 'clock'],
  ['divide', 'area', 'decimal', 'chart', 'multiply'],
  ['multiply', 'divide', 'corner', 'places', 'chart'],
  ['mixed', 'decimal', 'shape', 'chart', 'puzzle'],
  ['decimal', 'multiply', 'equation', 'area', 'puzzle'],
  ['fractionSum', 'factors', 'chart', 'area', 'puzzle'],
  ['fractionSum', 'percent', 'ratio', 'area', 'puzzle'],
  ['percent', 'ratio', 'equation', 'area', 'puzzle'],
]

/** How many questions a knowledge point's practice and a test have. */
export const IN_PRACTICE = 6
export const IN_TEST = 10

export type Question = Pick<Draft, 'ask' | 'unit' | 'picture'> & { id: string; choices?: string[] }
/** What the child sees only afterwards. */
export type Solution = { answer: string; why: string }

function draftOf(id: string) {
  const [kind = '', term, named, seed] = id.split('-')
  if (!Object.hasOwn(makers, kind)) return undefined
  const throws = dice(Number(seed) || 0)
  const level: Level = { term: Number(term) || 1, named: Number(named) || undefined }
  return { throws, draft: makers[kind]?.(throws, level) as Draft }
}

/** A question's id says all about it, so none has to be kept. */
export function questionOf(id: string): (Question & Solution) | undefined {
  const made = draftOf(id)
  if (!made) return undefined
  const { answer, others, choices, ...draft } = made.draft
  const offered = others && made.throws.shuffled([...new Set([answer, ...others].map(String))])
  return { id, ...draft, answer: String(answer), choices: choices ?? offered }
}

/** Numbers count by their value: 0.5 is 0.50. */
export function isRight(id: string, given: string) {
  const answer = questionOf(id)?.answer
  if (answer === undefined || given.trim() === '') return false
  return given.trim() === answer || Number(given) === Number(answer)
}

const numberIn = (name: string) =>
  /万以内/.test(name) ? 10000 : Number(/(?<![\d~～、-])(\d+)(以内|的)/.exec(name)?.[1]) || 0

/** Questions for a knowledge point, none of them twice. `random` gives what Math.random does. */
export function questionsFor(name: string, term: number, count: number, random = Math.random) {
  const fitting = names.find(([fits]) => fits.test(name))?.[1] ?? ofTerms[term - 1] ?? ['add']
  const questions = new Map<string, Question & Solution>()
  for (let turn = 0; questions.size < count && turn < count * 20; turn++) {
    const kind = fitting[questions.size % fitting.length]
    const question = questionOf(`${kind}-${term}-${numberIn(name)}-${Math.floor(random() * 1e9)}`)
    if (question) questions.set(`${question.ask}${question.picture}`, question)
  }
  return [...questions.values()]
}
