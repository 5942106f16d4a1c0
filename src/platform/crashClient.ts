import * as Sentry from '@sentry/react-native'

export type CrashReport = {
  extras: Record<string, unknown>
  tags: Record<string, boolean | string>
  level?: 'fatal' | 'error' | 'warning'
}

// A report holds what was cleaned for it and nothing else: no trail of requests on the way to the error, no causes
// behind it, no promises rejected with a whole answer and its headers. The app's root reports uncaught errors.
const UNCLEANED = ['Breadcrumbs', 'NativeLinkedErrors', 'ReactNativeErrorHandlers']

export function startCrashClient({ dsn, environment }: { dsn: string; environment: string }) {
  if (!dsn) return
  Sentry.init({
    dsn,
    environment,
    maxBreadcrumbs: 0,
    enableNativeNagger: false,
    integrations: (usual) => usual.filter(({ name }) => !UNCLEANED.includes(name)),
  })
}

export const captureError = (error: Error, { extras, tags, level }: CrashReport) => {
  Sentry.captureException(error, { extra: extras, tags, level })
}

export const setCrashUser = (user: { username: string } | null) => Sentry.setUser(user)
