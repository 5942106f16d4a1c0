import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export type Chapter = { name: string; points: string[] }

export type Unit = {
  /** Its place in the term, from 1. */
  id: number
  name: string
  chapters: Chapter[]
  /** Points for those who want to go a step further. */
  advanced: string[]
}

/**
 * A book is written like its table of contents: a term, below it a unit, below that a line for each chapter with its
 * knowledge points. A line that begins with "+" goes a step further. What a point asks is in questions/points.txt.
 */
function bookIn(file: string) {
  const terms: Unit[][] = []
  for (const line of readFileSync(join(__dirname, file), 'utf8').split('\n')) {
    const units = terms.at(-1) ?? []
    const unit = units.at(-1)
    const [name = '', points] = line.trim().split('：')
    if (/年级.册$/.test(line)) terms.push([])
    else if (line.startsWith('  + ')) unit?.advanced.push(name.slice(2))
    else if (points) unit?.chapters.push({ name, points: points.split('；') })
    else if (name) units.push({ id: units.length + 1, name, chapters: [], advanced: [] })
  }
  return terms
}

const books = { beishida: bookIn('beishida.txt'), renjiao: bookIn('renjiao.txt') }

/** The units of a term, 1 to 12. The smaller editions learn from the same book. */
export const unitsOf = (publisher: number, term: number) =>
  (publisher === 1 ? books.beishida : books.renjiao)[term - 1] ?? []
