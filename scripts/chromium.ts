import { execSync } from 'node:child_process'
import { run } from './run'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Where the machine has its Chromium: CHROMIUM says so, or the search path. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  try {
    return execSync(NAMES.map((name) => `command -v ${name}`).join(' || '), { encoding: 'utf8' }).trim()
  } catch {
    return undefined
  }
}

/** Takes it from Debian's packages where that is possible and allowed. */
export async function installChromium() {
  if (findChromium()) return { ok: true, output: '' }
  const isAllowed = process.getuid?.() === 0 && (await run('command -v apt-get')).ok
  if (!isAllowed)
    return { ok: false, output: 'Install Chromium, or say where it is: CHROMIUM=/path/to/chromium npm test' }
  return run('apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y chromium fonts-noto-cjk')
}
