import * as Sentry from '@sentry/react-native'
import { SENTRY_DSN_KEY } from '../config/serviceUrls'
import type { CrashReports } from './crashReports.types'

/** Requests carry phone numbers, codes and tokens in their URLs; touches are recorded with the text under the finger. */
const privateCategories = ['xhr', 'fetch', 'touch', 'ui.multiClick']

// Not in a function: errors are also reported while the rest of the app loads.
if (SENTRY_DSN_KEY)
  Sentry.init({
    dsn: SENTRY_DSN_KEY,
    tracesSampleRate: 1,
    integrations: [Sentry.reactNativeTracingIntegration({ traceXHR: false, traceFetch: false })],
    // Not `beforeSend`: the native reporter gets each breadcrumb at once, and sends it with a native crash.
    beforeBreadcrumb: breadcrumb => (privateCategories.includes(breadcrumb.category ?? '') ? null : breadcrumb),
    // On iPhones the native reporter records requests, too.
    enableNetworkBreadcrumbs: false,
  })

export const reportError: CrashReports['reportError'] = (error, note) => {
  console.warn(note ?? 'Failure:', error instanceof Error ? error.message : error)
  Sentry.captureException(error, { extra: { note } })
}

export const setCrashUser: CrashReports['setCrashUser'] = user => {
  Sentry.setUser(user)
  if (!user) Sentry.getIsolationScope().clearBreadcrumbs()
}

export const wrapRoot: CrashReports['wrapRoot'] = Root => Sentry.wrap(Root)
