import { captureError, setCrashUser, startCrashClient } from '@/platform/crashClient'
import { secretValues } from './session/secrets'
import { BUILD_ENV, settings } from './settings'

startCrashClient({ dsn: settings.crashReportsDsn, environment: `${BUILD_ENV}-online` })

/** Fields that are dropped from reports. `response`, `request` and `config` would include the request's headers. */
const SECRET_FIELD = /^(headers|response|request|config|.*token|aeskey|receipt.*|phone(_?num(ber)?)?|mobile)$/i
const PHONE_NUMBER = /(?<!\d)(?:86[ -]?)?1[3-9]\d(?:[ -]?\d{4}){2}(?!\d)/g

/** Secrets to redact, such as SMS and authorisation codes. Servers may echo them in error responses. */
const concealed = new Set<string>()

/** Keeps these texts out of every report from now on. */
export function conceal(...texts: string[]) {
  for (const text of texts) concealed.add(text)
}

function cleanText(text: string) {
  const secrets = [secretValues.token, secretValues.aesKey, ...concealed].filter(Boolean) as string[]
  return secrets.reduce((left, secret) => left.replaceAll(secret, '…'), text).replace(PHONE_NUMBER, '…')
}

function cleanRecord(value: unknown): unknown {
  if (typeof value === 'string') return clean(value)
  if (Array.isArray(value)) return value.map(cleanRecord)
  if (typeof value !== 'object' || value === null) return cleanText(String(value)) === String(value) ? value : '…'
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, field]) => (SECRET_FIELD.test(name) ? [] : [[name, cleanRecord(field)]])),
  )
}

/** Sanitises text or JSON for a report: removes whole responses, tokens, keys, receipts, phone numbers and codes. */
function clean(text: string): string {
  try {
    const record = JSON.parse(text)
    if (typeof record === 'object') return JSON.stringify(cleanRecord(record))
  } catch {
    // Not JSON: clean it as plain text.
  }
  return cleanText(text)
}

type Scope = {
  setExtra: (name: string, value: unknown) => void
  setTag: (name: string, value: boolean | string) => void
  setLevel: (level: 'fatal' | 'error' | 'warning') => void
}

/** Reports one error; `fill` gives it extras, tags or a level. */
export function sendSentryWithScope(error: Error, fill?: (scope: Scope) => void) {
  const report: Parameters<typeof captureError>[1] = { extras: {}, tags: {} }
  fill?.({
    setExtra: (name, value) => {
      report.extras[name] = clean(typeof value === 'string' ? value : (JSON.stringify(value) ?? ''))
    },
    setTag: (name, value) => {
      report.tags[name] = value
    },
    setLevel: (level) => {
      report.level = level
    },
  })
  // Reports are titled and grouped by their message.
  error.message = cleanText(error.message)
  error.name = error.message
  captureError(error, report)
}

export function setSentryConfigScope(username: string, done?: () => void) {
  setCrashUser({ username: cleanText(username) })
  done?.()
}
