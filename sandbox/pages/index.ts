import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Hosted pages by their paths; each is one file that stands for itself. */
const pages: [path: RegExp, file: string][] = [[/^\/practise\/new\/|^\/evaluate\/new\//, 'practice.html']]

export function pageAt(path: string) {
  const file = pages.find(([known]) => known.test(path))?.[1]
  return file && readFileSync(join(__dirname, file), 'utf8')
}
