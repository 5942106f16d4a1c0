import * as Sentry from '@sentry/react-native'

export type CrashReport = {
  extras: Record<string, unknown>
  tags: Record<string, boolean | string>
  level?: 'fatal' | 'error' | 'warning'
}

// These integrations would send unsanitised data: request breadcrumbs, linked errors, and rejected promises that hold a
// whole response with its headers. The app's root reports uncaught errors instead.
const UNCLEANED = ['Breadcrumbs', 'NativeLinkedErrors', 'ReactNativeErrorHandlers']

export function startCrashClient({ dsn, environment }: { dsn: string; environment: string }) {
  if (!dsn) return
  Sentry.init({
    dsn,
    environment,
    maxBreadcrumbs: 0,
    enableNativeNagger: false,
    // A session would be reported at the start, before the user has agreed to anything.
    enableAutoSessionTracking: false,
    integrations: (usual) => usual.filter(({ name }) => !UNCLEANED.includes(name)),
  })
}

export const captureError = (error: Error, { extras, tags, level }: CrashReport) => {
  Sentry.captureException(error, { extra: extras, tags, level })
}

export const setCrashUser = (user: { username: string } | null) => Sentry.setUser(user)
