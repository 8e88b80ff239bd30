import Constants from 'expo-constants'

/** One setting of this build by its name, an empty one like none: on phones they were written into the app when it was built. */
export function buildSetting(name: string): string | undefined {
  const settings: Record<string, string> | undefined = Constants.expoConfig?.extra?.settings
  return settings?.[name] || undefined
}
