const page = globalThis as { APP_SETTINGS?: Record<string, string> }

/**
 * Returns a setting by its name, and undefined if it is empty. In browsers, `settings.js` sets them before the app
 * starts.
 */
export function buildSetting(name: string): string | undefined {
  return page.APP_SETTINGS?.[name] || undefined
}
