import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export type Chapter = { name: string; points: string[] }

export type Unit = {
  /** The unit's 1-based position in its term. */
  id: number
  name: string
  chapters: Chapter[]
  /** Advanced knowledge points. */
  advanced: string[]
}

/**
 * Parses a textbook file, laid out like a table of contents: term, unit, then one line per chapter with its knowledge
 * points. Lines starting with "+" list advanced points. questions/points.txt maps points to questions.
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

/** The units of a term (1 to 12). All editions but the first share one book. */
export const unitsOf = (publisher: number, term: number) =>
  (publisher === 1 ? books.beishida : books.renjiao)[term - 1] ?? []
