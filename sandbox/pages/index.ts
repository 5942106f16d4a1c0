import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { withEmoji } from '../emoji'

/** Hosted pages by their paths; each is one file that stands for itself. */
const pages: [path: RegExp, file: string][] = [
  [/^\/(practise|evaluate)\/new\/|^\/plan\/test$|^\/(take|check)\/(wrong|question)\/|^\/v2\/$/, 'questions.html'],
  [/^\/problemreport$/, 'problemReport.html'],
  [/^\/questionnaire$/, 'questionnaire.html'],
  [/^\/notice$/, 'notice.html'],
  [/^\/double-twelve$/, 'doubleTwelve.html'],
  [/^\/Test$/, 'test.html'],
  [/^\/payCenter$/, 'payCenter.html'],
  [/^\/game\/zornelGo\//, 'game/index.html'],
  [/^\/course\/trial$/, 'trialCourse.html'],
  [/^\/course\/trial\/signUp$/, 'signUp.html'],
  [/^\/course\/formal$/, 'formalCourse.html'],
  [/^\/coursePackList$/, 'coursePackList.html'],
  [/^\/activity\/familyMaths$/, 'familyMaths.html'],
  [/^\/learn$/, 'learn.html'],
]

const read = (file: string) => readFileSync(join(__dirname, file), 'utf8')

/** A page comes in one piece: the shared style sheet and scripts, and the pictures named `emoji/…`, stand in it. */
export function pageAt(path: string) {
  const file = pages.find(([known]) => known.test(path))?.[1]
  return (
    file &&
    withEmoji(
      read(file)
        .replace(/<link rel="stylesheet" href="([\w/]+\.css)">/g, (_, style) => `<style>${read(style)}</style>`)
        .replace(/<script src="([\w/]+\.js)">/g, (_, file) => `<script>${read(file)}`),
    )
  )
}
