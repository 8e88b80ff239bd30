import Constants from 'expo-constants'

/** Returns a setting by its name, and undefined if it is empty. On phones, settings are part of the build. */
export function buildSetting(name: string): string | undefined {
  const settings: Record<string, string> | undefined = Constants.expoConfig?.extra?.settings
  return settings?.[name] || undefined
}
