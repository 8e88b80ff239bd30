import type { IsInstalled } from './installedApps.types'

/** A page learns of no other app. WhatsApp serves on the web as well. */
export const isInstalled: IsInstalled = async ({ androidPackage }) => androidPackage === 'com.whatsapp'
