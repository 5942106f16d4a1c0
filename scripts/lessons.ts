import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { type Script, scripts } from '../sandbox/content/lessons/scripts'
import { chaptersOf, STEP_SECONDS, type Step } from '../sandbox/content/lessons/timeline'
import { emoji } from '../sandbox/emoji'
import { findChromium } from './chromium'

/** Generates the sandbox's lesson videos and their covers. Needs ffmpeg; the output is committed. */
const OUT = 'sandbox/resources/video'

const icon = (code: string, style = '') => `<img src="${emoji(`${code}.webp`)}" style="${style}">`

const page = ({ hue }: Script, body: string) => `<meta charset="utf-8"><style>
  * { box-sizing: border-box; margin: 0 }
  body { --deep: hsl(${hue} 70% 32%); --pale: hsl(${hue} 90% 94%); width: 960px; height: 540px; overflow: hidden;
    padding: 24px 36px; font: bold 32px 'Noto Sans CJK SC', sans-serif; color: #333; background: hsl(${hue} 85% 84%) }
  header { display: flex; align-items: center; justify-content: end; gap: 12px; height: 60px; color: var(--deep) }
  header b { margin-right: 12px; font-size: 34px }
  header span { padding: 4px 18px; border-radius: 30px; font-size: 22px; background: var(--pale) }
  header .now { color: white; background: var(--deep) }
  main { display: flex; gap: 26px; height: 416px; margin-top: 14px; padding: 22px; border-radius: 32px; background: white }
  aside { display: grid; place-content: center; gap: 4px; flex: 0 0 270px; border-radius: 22px; font-size: 24px;
    text-align: center; color: var(--deep); background: var(--pale) }
  aside img { display: inline-block; vertical-align: top }
  section { display: grid; align-content: start; gap: 10px; flex: 1 }
  p { padding: 7px 14px; border-radius: 16px }
  p:last-child { background: var(--pale) }
  .question { color: #0069B4 } .answer { color: #1E7F2B } p.summary { color: #7A4A00; background: #FFEFB0 }
  i { display: inline-block; margin: 14px 14px 6px 0; padding: 4px 20px; border: 3px solid; border-radius: 18px; font-style: normal }
</style>${body}`

const line = ({ text, kind, options }: Step) => {
  const choices = options?.map((option, index) => `<i>${'ABCDE'[index]}. ${option}</i>`).join('')
  return `<p class="${kind ?? ''}">${text.replace('>', '&gt;')}${choices ? `<br>${choices}` : ''}</p>`
}

function board(script: Script, chapter: string, steps: Step[]) {
  const longest = Math.max(...script.picture.map(([, count]) => count))
  const size = Math.min(240 / longest, 230 / script.picture.length, 120)
  const rows = script.picture.map(
    ([code, count, caption]) => `<div>${icon(code, `width:${size}px`).repeat(count)}<div>${caption}</div></div>`,
  )
  const tabs = chaptersOf(script).map(({ name }) => `<span class="${name === chapter ? 'now' : ''}">${name}</span>`)
  return `<header>${icon('1f98a', 'width:56px')}<b>${script.title}</b>${tabs.join('')}</header>
    <main><aside>${rows.join('')}</aside><section>${steps.map(line).join('')}</section></main>`
}

/** Posters crop the sides, and put their own labels on the top left corner, the middle and the lower edge. */
const cover = ({ hue, motto, picture }: Script) => `
  <div style="position:absolute;inset:0;background:radial-gradient(circle at 78% 54%, #fff6 150px, #0000 152px),
    radial-gradient(circle at 8% 100%, #fff4 260px, #0000 262px), linear-gradient(135deg, hsl(${hue} 90% 76%), hsl(${hue + 24} 85% 62%))"></div>
  ${icon(picture[0]?.[0] ?? '2b50', 'position:absolute;right:100px;top:180px;width:220px;rotate:8deg')}
  ${icon('1f98a', 'position:absolute;left:110px;top:160px;width:230px;rotate:-8deg')}
  <div style="position:absolute;left:330px;right:90px;top:18px;text-align:center;white-space:nowrap;font-size:84px;color:white;text-shadow:0 6px 0 hsl(${hue} 65% 40%)">${motto}</div>`

const ffmpeg = (options: string, input: string, more: string, output: string) =>
  execFileSync('ffmpeg', [...`-y -v error ${options}`.trim().split(' '), '-i', input, ...more.split(' '), output])

async function main() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const tab = await browser.newPage({ viewport: { width: 960, height: 540 } })
  for (const script of scripts) {
    const folder = mkdtempSync(join(tmpdir(), 'lesson-'))
    const draw = async (name: string, body: string) => {
      await tab.setContent(page(script, body))
      await tab.screenshot({ path: join(folder, `${name}.png`) })
    }
    const boards = chaptersOf(script).flatMap(({ name, steps }) =>
      steps.map((_, index) => board(script, name, steps.slice(0, index + 1))),
    )
    for (const [index, body] of boards.entries()) await draw(String(index), body)
    await draw('cover', cover(script))

    ffmpeg(
      `-framerate 1/${STEP_SECONDS}`,
      join(folder, '%d.png'),
      `-vf fps=10 -t ${boards.length * STEP_SECONDS} -c:v libx264 -crf 30 -g 250 -pix_fmt yuv420p -movflags +faststart`,
      join(OUT, `${script.key}.mp4`),
    )
    ffmpeg('', join(folder, 'cover.png'), '-vf scale=768:-1 -quality 80', join(OUT, `${script.key}.webp`))
    rmSync(folder, { recursive: true })
  }
  await browser.close()
}

main()
