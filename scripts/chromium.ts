import { execSync } from 'node:child_process'
import { run } from './run'

/** The headless shell comes first: it starts no browser UI, which halves what a test costs. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The path of Chromium: from the CHROMIUM variable, or else from PATH. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  try {
    return execSync(NAMES.map((name) => `command -v ${name}`).join(' || '), { encoding: 'utf8' }).trim()
  } catch {
    return undefined
  }
}

/** Installs a missing Chromium with apt-get, when running as root. */
export async function installChromium() {
  if (findChromium()) return { ok: true, output: '' }
  const isAllowed = process.getuid?.() === 0 && (await run('command -v apt-get')).ok
  if (!isAllowed)
    return { ok: false, output: 'Install Chromium, or say where it is: CHROMIUM=/path/to/chromium npm test' }
  const install = (browser: string) => `DEBIAN_FRONTEND=noninteractive apt-get install -y ${browser} fonts-noto-cjk`
  return run(`apt-get update && (${install('chromium-headless-shell')} || ${install('chromium')})`)
}
