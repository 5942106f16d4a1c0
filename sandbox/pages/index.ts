import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { withEmoji } from '../emoji'

/**
 * The head of every hosted page. Its script evaluates the start script passed in `window.name`: a phone's web view
 * injects that itself, but a browser can't inject into an iframe before the page's own scripts.
 */
const HEAD = `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<script>parent !== window && (0, eval)(name)</script>
<script src="taps.js"></script>
<link rel="stylesheet" href="page.css">
`

/** Hosted pages by path. Each file holds the HTML that follows `HEAD`. */
const pages: [path: RegExp, file: string][] = [
  [/^\/(practise|evaluate)\/new\/|^\/plan\/test$|^\/(take|check)\/(wrong|question)\/|^\/v2\/$/, 'questions.html'],
  [/^\/problemreport$/, 'problemReport.html'],
  [/^\/questionnaire$/, 'questionnaire.html'],
  [/^\/notice$/, 'notice.html'],
  [/^\/double-twelve$/, 'doubleTwelve.html'],
  [/^\/Test$/, 'test.html'],
  [/^\/payCenter$/, 'payCenter.html'],
  [/^\/activity(Penny|Preferential)$/, 'promotion.html'],
  [/^\/scanToPay$/, 'scanToPay.html'],
  [/^\/connect\/oauth2\/authorize$/, 'authorize.html'],
  [/^\/payByOther$/, 'payByOther.html'],
  [/^\/game\/zornelGo\//, 'game/index.html'],
  [/^\/course\/trial$/, 'trialCourse.html'],
  [/^\/course\/trial\/signUp$/, 'signUp.html'],
  [/^\/course\/formal$/, 'formalCourse.html'],
  [/^\/specialPay$/, 'specialPay.html'],
  [/^\/specialSuccess$/, 'specialSuccess.html'],
  [/^\/coursePackList$/, 'coursePackList.html'],
  [/^\/activity\/familyMaths$/, 'familyMaths.html'],
  [/^\/changeAvatar$/, 'changeAvatar.html'],
  [/^\/learn$/, 'learn.html'],
  [/^\/aoshuRanking$/, 'aoshuRanking.html'],
  [/^\/wrongRankList$/, 'wrongRankList.html'],
]

/** The second question site routes by its fragment, which no server sees. `plaintext` keeps the rest from running. */
const FRAGMENT_ROUTES = `<script>if (location.hash.startsWith('#/wrongRankList')) {
  location.replace(location.hash.slice(1))
  document.write('<plaintext hidden>')
}</script>
`

const read = (file: string) => readFileSync(join(__dirname, file), 'utf8')

/** A page's HTML, with the shared style sheet, scripts and `emoji/…` images inlined. */
export function pageAt(path: string) {
  const file = pages.find(([known]) => known.test(path))?.[1]
  return (
    file &&
    withEmoji(
      (HEAD + (path === '/v2/' ? FRAGMENT_ROUTES : '') + read(file))
        .replace(/<link rel="stylesheet" href="([\w/]+\.css)">/g, (_, style) => `<style>${read(style)}</style>`)
        .replace(/<script src="([\w/]+\.js)">/g, (_, file) => `<script>${read(file)}`),
    )
  )
}
