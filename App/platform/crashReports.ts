import * as Sentry from '@sentry/react-native'
import { SENTRY_DSN_KEY } from '../config/serviceUrls'
import type { CrashReports } from './crashReports.types'

// At once, so that it hears of what fails while the rest of the app loads.
if (SENTRY_DSN_KEY)
  Sentry.init({
    dsn: SENTRY_DSN_KEY,
    tracesSampleRate: 1,
    // Request addresses carry phone numbers and codes: they stay out of timings and of the trail to an error.
    integrations: [Sentry.reactNativeTracingIntegration({ traceXHR: false })],
    beforeSend: event => ({ ...event, breadcrumbs: event.breadcrumbs?.filter(step => step.type !== 'http') }),
  })

export const reportError: CrashReports['reportError'] = (error, note) => {
  console.warn(note ?? 'Failure:', error instanceof Error ? error.message : error)
  Sentry.captureException(error, { extra: { note } })
}

export const setCrashUser: CrashReports['setCrashUser'] = user => Sentry.setUser(user)

export const wrapRoot: CrashReports['wrapRoot'] = Root => Sentry.wrap(Root)
