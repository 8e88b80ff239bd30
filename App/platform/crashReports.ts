import * as Sentry from '@sentry/react-native'
import { SENTRY_DSN_KEY } from '../config/serviceUrls'
import type { CrashReports } from './crashReports.types'

/**
 * The URLs of requests contain phone numbers, codes and tokens, and touches are recorded with the text that was
 * pressed.
 */
const privateCategories = ['xhr', 'fetch', 'touch', 'ui.multiClick']

// Runs at import, so that errors during the start are reported, too.
if (SENTRY_DSN_KEY)
  Sentry.init({
    dsn: SENTRY_DSN_KEY,
    tracesSampleRate: 1,
    integrations: [Sentry.reactNativeTracingIntegration({ traceXHR: false, traceFetch: false })],
    // Not `beforeSend`: the native reporter gets each breadcrumb at once, and adds it to native crashes.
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
