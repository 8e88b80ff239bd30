import type { CrashReports } from './crashReports.types'

/** Browsers only write to the console. */
export const reportError: CrashReports['reportError'] = (error, note) => console.error(note ?? 'Failure:', error)

export const setCrashUser: CrashReports['setCrashUser'] = () => {}

export const wrapRoot: CrashReports['wrapRoot'] = Root => Root
