import type { IsInstalled } from './installedApps.types'

/** Browsers can't tell which apps are installed, but WhatsApp also works on the web. */
export const isInstalled: IsInstalled = async ({ androidPackage }) => androidPackage === 'com.whatsapp'
