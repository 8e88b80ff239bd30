const page = globalThis as { APP_SETTINGS?: Record<string, string> }

/** One setting of this build by its name, an empty one like none. In the browser `settings.js` has set them before the app starts. */
export function buildSetting(name: string): string | undefined {
  return page.APP_SETTINGS?.[name] || undefined
}
