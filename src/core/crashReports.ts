import { captureError, setCrashUser, startCrashClient } from '@/platform/crashClient'
import { secretValues } from './session/secrets'
import { BUILD_ENV, settings } from './settings'

startCrashClient({ dsn: settings.crashReportsDsn, environment: `${BUILD_ENV}-online` })

const SECRET_FIELD = /^(headers|.*token|aeskey|receipt.*|phone(_?num(ber)?)?|mobile)$/i
const PHONE_NUMBER = /(?<!\d)1[3-9]\d{9}(?!\d)/g

function cleanText(text: string) {
  const secrets = [secretValues.token, secretValues.aesKey].filter(Boolean) as string[]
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

/** What leaves the phone in a report passes here: no headers, token, client key, receipt or phone number. */
export function clean(text: string): string {
  try {
    const record = JSON.parse(text)
    if (typeof record === 'object') return JSON.stringify(cleanRecord(record))
  } catch {
    // Not a record: only text to clean.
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
  setCrashUser({ username })
  done?.()
}
