import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { sendSentryWithScope } from '@/core/crashReports'
import { detailOf, messageOf } from '@/core/session/client'

/** The server's error message, else the Error's own, else a generic one. */
export const reasonOf = (failure: unknown) => messageOf(failure, (failure as Error | undefined)?.message || '未知错误')

type Report = { title: string; event?: string; source?: string }

/** Reports a failed login to analytics and crash reporting, and returns the reason. */
export function loginFailed(failure: unknown, { title, event, source }: Report) {
  const reason = reasonOf(failure)
  const properties = { 来源: source, 失败原因: reason }
  sensorsTrack('login_fail', { fail_code: detailOf(failure)?.code ?? '' })
  if (event) track(event, properties)
  sendSentryWithScope(new Error(title), (scope) => scope.setExtra('errMsg', properties))
  return reason
}
