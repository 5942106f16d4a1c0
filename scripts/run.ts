import { type SpawnOptions, spawn } from 'node:child_process'

/** Environment of child processes: Expo runs offline, and BUILD_ENV selects the kind of build. */
export const buildEnv = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  NO_COLOR: '1',
  EXPO_PUBLIC_BUILD_ENV: process.env.BUILD_ENV ?? process.env.EXPO_PUBLIC_BUILD_ENV,
}

export type Outcome = { ok: boolean; output: string }

/** Runs a shell command. Resolves to whether it succeeded, and its combined output. */
export function run(command: string, options: SpawnOptions = {}) {
  return new Promise<Outcome>((done) => {
    const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'], env: buildEnv, ...options })
    let output = ''
    for (const stream of [child.stdout, child.stderr]) {
      stream?.setEncoding('utf8').on('data', (text: string) => {
        output += text
      })
    }
    child.on('close', (code) => done({ ok: code === 0, output }))
  })
}

export const buildWebApp = (folder: string) => run(`npm run chart && expo export --platform web --output-dir ${folder}`)
