import type { CrashReport } from './crashClient'
import { phone } from './phone'

/** In the browser reports stay on the phone object, for a person or a test to read. */
export function startCrashClient() {}

export function captureError(error: Error, report: CrashReport) {
  phone.crashReports.push({ error, username: phone.crashUser, ...report })
}

export function setCrashUser(user: { username: string } | null) {
  phone.crashUser = user?.username
}
