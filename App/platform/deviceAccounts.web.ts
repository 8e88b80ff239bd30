import type { ReadGoogleAccounts } from './deviceAccounts.types'

/** Browsers fill in e-mail addresses themselves. */
export const readGoogleAccounts: ReadGoogleAccounts = async () => []
