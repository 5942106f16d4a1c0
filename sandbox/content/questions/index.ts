import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { unitsOf } from '../textbooks'
import * as geometry from './geometry'
import * as numbers from './numbers'
import * as puzzles from './puzzles'
import { type Draft, dice, type Kind } from './question'
import * as seen from './seen'
import * as stories from './stories'
import * as sums from './sums'

const kinds: Record<string, Kind> = { ...sums, ...numbers, ...stories, ...geometry, ...seen, ...puzzles }

/** One kind of question with its ranges, and the knowledge points that ask it. */
type Recipe = { points: string[]; kind: string; given: string[] }

export const recipes: Recipe[] = readFileSync(join(__dirname, 'points.txt'), 'utf8')
  .split('\n')
  .filter((row) => row !== '' && !row.startsWith('#'))
  .flatMap((row) => {
    const [points = '', turns = ''] = row.split('：')
    return turns.split(' | ').map((turn) => {
      const [kind = '', ...given] = turn.split(' ')
      return { points: points.split('；'), kind, given }
    })
  })

export const recipesOf = (point: string) => recipes.filter(({ points }) => points.includes(point))

/** For a name that is no knowledge point: those of the term's unit that it names or challenges, else the whole term's. */
function reviewOf(name: string, term: number) {
  const units = unitsOf(1, term)
  const named = [...units, ...unitsOf(2, term)].find((unit) => unit.name === name || unit.advanced.includes(name))
  const reviewed = named ? [named] : units.length > 0 ? units : unitsOf(1, 1)
  return reviewed.flatMap(({ chapters }) => chapters.flatMap(({ points }) => points.flatMap(recipesOf)))
}

/** How many questions a knowledge point's practice and a test have. */
export const IN_PRACTICE = 6
export const IN_TEST = 10

export type Question = Pick<Draft, 'ask' | 'unit' | 'picture'> & { id: string; choices?: string[] }
/** The answer and its explanation, shown after the child has answered. */
export type Solution = { answer: string; why: string }

/** A question's id is its kind, its recipe's number and its seed, so none has to be kept. */
export function questionOf(id: string): (Question & Solution) | undefined {
  const [kind, number, seed] = id.split('-')
  const recipe = recipes[Number(number)]
  const make = recipe && recipe.kind === kind ? kinds[kind] : undefined
  if (!recipe || !make) return undefined
  const throws = dice(Number(seed) || 0)
  const { answer, others, choices, ...draft } = make(throws, recipe.given)
  const offered = others && throws.shuffled([...new Set([answer, ...others].map(String))])
  return { id, ...draft, answer: String(answer), choices: choices ?? offered }
}

/** Numeric answers are compared by value: 0.5 equals 0.50. */
export function isRight(id: string, given: string) {
  const answer = questionOf(id)?.answer
  if (answer === undefined || given.trim() === '') return false
  return given.trim() === answer || Number(given) === Number(answer)
}

/** Distinct questions for a knowledge point. `random` has Math.random's contract. */
export function questionsFor(name: string, term: number, count: number, random = Math.random) {
  const own = recipesOf(name)
  const fitting = own.length > 0 ? own : dice(Math.floor(random() * 1e9)).shuffled(reviewOf(name, term))
  const questions = new Map<string, Question & Solution>()
  for (let turn = 0; questions.size < count && turn < count * 40; turn++) {
    const recipe = fitting[turn % fitting.length]
    const question = recipe && questionOf(`${recipe.kind}-${recipes.indexOf(recipe)}-${Math.floor(random() * 1e9)}`)
    if (question) questions.set([question.ask, question.picture, question.answer].join(), question)
  }
  return [...questions.values()]
}
