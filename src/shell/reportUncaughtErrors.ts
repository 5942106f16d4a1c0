import { sendSentryWithScope } from '@/core/crashReports'
import { onUncaughtError } from '@/platform/uncaughtErrors'

onUncaughtError((error, isFatal) =>
  sendSentryWithScope(error, isFatal ? (scope) => scope.setLevel('fatal') : undefined),
)
