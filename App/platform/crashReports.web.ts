import type { CrashReports } from './crashReports.types'

/** The browser's console is the only reader. */
export const reportError: CrashReports['reportError'] = (error, note) => console.error(note ?? 'Failure:', error)

export const setCrashUser: CrashReports['setCrashUser'] = () => {}

export const wrapRoot: CrashReports['wrapRoot'] = Root => Root
